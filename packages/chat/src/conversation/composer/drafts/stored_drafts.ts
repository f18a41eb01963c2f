// All drafts of this phone in one stored map, by person and by conversation or thread: they outlive the logout.
import { type AttachmentUpload, isUploaded } from '../../../messages/attachments/uploads/picked_files'

const HOUR = 3_600_000
const ATTACHMENT_LIFE = 48 * HOUR
const DRAFT_LIFE = 30 * 24 * HOUR

export type DraftContent = { text: string; attachments: AttachmentUpload[] }

export const NO_DRAFT: DraftContent = { text: '', attachments: [] }

type Draft = DraftContent & { lastUpdated: number }

const isLiving = (draft: Partial<Draft> | null): draft is Draft =>
  typeof draft?.text === 'string' &&
  Array.isArray(draft.attachments) &&
  Date.now() - Number(draft.lastUpdated) < DRAFT_LIFE

const isFile = (upload: AttachmentUpload | null): boolean =>
  typeof upload?.file?.uri === 'string' && typeof upload.file.type === 'string'

/** What the app was closed over has to be uploaded again, and what the service no longer keeps. */
const restored = (upload: AttachmentUpload): AttachmentUpload =>
  isUploaded(upload) && Date.now() - upload.uploadedAt < ATTACHMENT_LIFE ? upload : { ...upload, status: 'error' }

/** Without those that are too old, or of another shape. */
const livingDrafts = (stored: unknown): Map<string, Draft> =>
  new Map(Object.entries((stored ?? {}) as Record<string, Draft>).filter(([, draft]) => isLiving(draft)))

export function draftIn(stored: unknown, place: string): DraftContent {
  const { text, attachments } = livingDrafts(stored).get(place) ?? NO_DRAFT
  return { text, attachments: attachments.filter(isFile).map(restored) }
}

/** Blanks alone are no draft. */
export function withDraft(stored: unknown, place: string, { text, attachments }: DraftContent) {
  const drafts = livingDrafts(stored)
  if (text.trim() || attachments.length > 0) drafts.set(place, { text, attachments, lastUpdated: Date.now() })
  else drafts.delete(place)
  return Object.fromEntries(drafts)
}
