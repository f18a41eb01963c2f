import type { AttachmentUpload } from './attachments/uploads/picked_files'
import { draftIn, placeOfUnsent, unsentIn, withDraft } from './stored_drafts'

const HOUR = 3_600_000
const anns = { pageKey: '12', personId: 'ann' }
const draft = { text: 'See you', attachments: [], personId: 'ann', lastUpdated: Date.now() }
const blank = { text: ' ', attachments: [] }

test.each([
  null,
  'rubbish',
  [1],
  { 12: null },
  { 12: { ...draft, text: 5 } },
  { 12: { ...draft, attachments: 'none' } },
  { 12: { ...draft, personId: 'ben' } },
  { 12: { ...draft, lastUpdated: Date.now() - 30 * 24 * HOUR } },
])('%j holds no draft of Ann', (stored) => expect(draftIn(stored, anns)).toBeNull())

test('only uploads that are finished and younger than two days come back', () => {
  const upload = (id: string, hours: number, status: AttachmentUpload['status'] = 'success') => ({
    id,
    status,
    uploadedAt: Date.now() - hours * HOUR,
    file: { uri: id, name: id, type: 'image/png', size: 1 },
  })
  const stored = withDraft({}, anns, {
    text: '',
    attachments: [upload('young', 47), upload('old', 48), upload('failed', 0, 'error')],
  })
  expect(draftIn(stored, anns)?.attachments.map(({ id }) => id)).toEqual(['young'])
})

test("blanks remove one's own draft of that page, and no other", () => {
  expect(withDraft({ 12: draft, 13: draft }, anns, blank)).toEqual({ 13: draft })
  expect(withDraft({ 12: draft }, { ...anns, personId: 'ben' }, blank)).toEqual({ 12: draft })
})

test('a message that has not got through is found on its own page, by its own person', () => {
  const thread = { ...anns, pageKey: '12/threads/A' }
  const stored = withDraft({ 12: draft }, placeOfUnsent(thread, 'B-temp'), { text: 'On my way', attachments: [] })
  expect(unsentIn(stored, thread)).toMatchObject([{ messageId: 'B-temp', text: 'On my way' }])
  expect([anns, { ...thread, personId: 'ben' }].flatMap((place) => unsentIn(stored, place))).toEqual([])
  expect(withDraft(stored, placeOfUnsent(thread, 'B-temp'), blank)).toEqual({ 12: draft })
})
