// All drafts of this phone in one stored map, by conversation or thread.
import { type AttachmentUpload, isUploaded } from './attachments/uploads/picked_files'

export const DRAFTS_KEY = 'chat_message_drafts'

const HOUR = 3_600_000
const ATTACHMENT_LIFE = 48 * HOUR
const DRAFT_LIFE = 30 * 24 * HOUR

export type DraftContent = { text: string; attachments: AttachmentUpload[] }

export const NO_DRAFT: DraftContent = { text: '', attachments: [] }

/** Drafts outlive the logout, so each says whose it is. */
type Draft = DraftContent & { personId: string; lastUpdated: number }

export type UnsentDraft = Draft & { messageId: string }

export type DraftPlace = { pageKey: string; personId: string }

const isLiving = (draft: Partial<Draft> | null): draft is Draft =>
  typeof draft?.text === 'string' &&
  Array.isArray(draft.attachments) &&
  Date.now() - Number(draft.lastUpdated) < DRAFT_LIFE

const isRestorable = (upload: AttachmentUpload | null): boolean =>
  typeof upload?.file?.uri === 'string' &&
  typeof upload.file.type === 'string' &&
  isUploaded(upload) &&
  Date.now() - upload.uploadedAt < ATTACHMENT_LIFE

/** Without those that are too old, or of another shape. */
const livingDrafts = (stored: unknown): Map<string, Draft> =>
  new Map(Object.entries((stored ?? {}) as Record<string, Draft>).filter(([, draft]) => isLiving(draft)))

export function draftIn(stored: unknown, { pageKey, personId }: DraftPlace): DraftContent | null {
  const draft = livingDrafts(stored).get(pageKey)
  return draft?.personId === personId ? { text: draft.text, attachments: draft.attachments.filter(isRestorable) } : null
}

/** Blanks alone are no draft. */
export function withDraft(stored: unknown, { pageKey, personId }: DraftPlace, { text, attachments }: DraftContent) {
  const drafts = livingDrafts(stored)
  if (text.trim() || attachments.length > 0) {
    drafts.set(pageKey, { text, attachments: attachments.filter(isUploaded), personId, lastUpdated: Date.now() })
  } else if (drafts.get(pageKey)?.personId === personId) {
    drafts.delete(pageKey)
  }
  return Object.fromEntries(drafts)
}

/** A message that hasn't got through lies beside the draft of the page that it was written on. */
export const placeOfUnsent = ({ pageKey, personId }: DraftPlace, messageId: string): DraftPlace => ({
  pageKey: `${pageKey}/unsent/${messageId}`,
  personId,
})

export const unsentIn = (stored: unknown, place: DraftPlace): UnsentDraft[] =>
  [...livingDrafts(stored)].flatMap(([key, draft]) => {
    const messageId = key.split('/').at(-1) ?? ''
    const isOfPage = key === placeOfUnsent(place, messageId).pageKey && draft.personId === place.personId
    return isOfPage ? [{ ...draft, messageId, attachments: draft.attachments.filter(isRestorable) }] : []
  })
