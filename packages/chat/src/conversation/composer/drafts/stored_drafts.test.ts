import type { AttachmentUpload } from '../../../messages/attachments/uploads/picked_files'
import { draftIn, NO_DRAFT, withDraft } from './stored_drafts'

const HOUR = 3_600_000
const draft = { text: 'See you', attachments: [], lastUpdated: Date.now() }

test.each([
  null,
  'rubbish',
  [1],
  { 'ann/12': null },
  { 'ann/12': { ...draft, text: 5 } },
  { 'ann/12': { ...draft, attachments: 'none' } },
  { 'ann/12': { ...draft, lastUpdated: Date.now() - 30 * 24 * HOUR } },
  { 'ben/12': draft },
])('%j holds no draft of Ann', (stored) => expect(draftIn(stored, 'ann/12')).toEqual(NO_DRAFT))

test('uploads come back, and for another try after two days or where the app was closed over them', () => {
  const upload = (id: string, hours: number, status: AttachmentUpload['status'] = 'success') => ({
    id,
    status,
    uploadedAt: Date.now() - hours * HOUR,
    file: { uri: id, name: id, type: 'image/png', size: 1 },
  })
  const stored = withDraft({}, 'ann/12', {
    text: '',
    attachments: [
      upload('young', 47),
      upload('old', 48),
      upload('failed', 48, 'error'),
      upload('half', 0, 'uploading'),
    ],
  })
  expect(draftIn(stored, 'ann/12').attachments).toMatchObject([
    { id: 'young', status: 'success' },
    { id: 'old', status: 'error' },
    { id: 'failed', status: 'error' },
    { id: 'half', status: 'error' },
  ])
})

test('blanks remove the draft of that page, and no other', () => {
  expect(withDraft({ 'ann/12': draft, 'ben/12': draft }, 'ann/12', { text: ' ', attachments: [] })).toEqual({
    'ben/12': draft,
  })
})
