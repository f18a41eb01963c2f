import { fileAddress, getExtension, oneFileName } from './file_names'

test.each([
  ['Giving 2024.pdf', 'Giving 2024.pdf'],
  ['../../x.csv', '.._.._x.csv'],
  ['..\\x\u0000.csv', '.._x_.csv'],
  ['Statement: 2024.pdf', 'Statement_ 2024.pdf'],
  ['..', 'file'],
  ['', 'file'],
  [`${'é'.repeat(200)}.csv`, `${'é'.repeat(56)}.csv`],
])('%j stays one name in its folder', (name, expected) => expect(oneFileName(name)).toBe(expected))

test.each([
  ['notes.tar.GZ', 'GZ'],
  ['.profile', 'profile'],
  ['notes', undefined],
  ['notes.v2.', undefined],
])('the extension of %j is %j', (name, expected) => expect(getExtension(name)).toBe(expected))

test.each([
  ['/cache/100% #1.pdf', 'file:///cache/100%25%20%231.pdf'],
  ['file:///cache/a%20b.csv', 'file:///cache/a%20b.csv'],
])('%j is shared as %j', (path, expected) => expect(fileAddress(path)).toBe(expected))
