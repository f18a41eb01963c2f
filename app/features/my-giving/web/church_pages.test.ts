import { downloadOf, titleOfPage } from './church_pages'
import { fileInfoOf, shareTypeOf } from './file_info'

test.each([
  ['https://grace.example/giving/profile/planned?source=kwa', 'Planned giving'],
  ['https://grace.example/giving/profile/unknown', 'Overview'],
  ['https://grace.example/giving', undefined],
])('the title at %s', (address, title) => expect(titleOfPage(address)).toBe(title))

const statement = { kind: 'statement', link: '/giving/statements/12/download?copy=1' }

test.each([
  [statement.link, statement],
  [`https://grace.example${statement.link}`, statement],
  [`https://givingtree.example${statement.link}`, statement],
  ['/giving/statements/12a/download', undefined],
  [
    'https://grace.example/giving/history/download',
    { kind: 'history', link: 'https://grace.example/giving/history/download' },
  ],
])('the download behind %s', (link, download) => expect(downloadOf(link)).toEqual(download))

const named = (disposition: string) => fileInfoOf(new Headers({ 'content-disposition': disposition })).fileName

test.each([
  ['attachment; filename="My gifts.csv"; size=12', 'My gifts.csv'],
  ['attachment; FILENAME=gifts.csv; size=12', 'gifts.csv'],
  ["attachment; filename*=utf-8''Gaben%20f%C3%BCr%202024.pdf", 'Gaben für 2024.pdf'],
  ['inline', 'export'],
])('the name in %s', (disposition, name) => expect(named(disposition)).toBe(name))

test('a file that tells nothing is a PDF, and one with an unreadable name a failure', () => {
  expect(fileInfoOf(new Headers())).toEqual({ fileName: 'export', mimeType: 'application/pdf' })
  expect(() => named('attachment; filename="100%.csv"')).toThrow()
})

test('a file is shared under its bare type', () => {
  expect(['text/csv ; charset=utf-8', ';charset=utf-8'].map(shareTypeOf)).toEqual(['text/csv', 'text/plain'])
})
