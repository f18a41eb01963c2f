import { useEffect, useEffectEvent, useState } from 'react'
import { useChatCurrentPerson } from '../../../gate/current_person'
import { chatHost } from '../../../host/host'
import { pageKeyOf, useConversationContext } from '../../../messages/conversation_context'
import { listedMessages } from '../../../messages/message_cache'
import {
  DRAFTS_KEY,
  type DraftContent,
  type DraftPlace,
  draftIn,
  NO_DRAFT,
  placeOfUnsent,
  type UnsentDraft,
  unsentIn,
  withDraft,
} from '../../../messages/stored_drafts'
import { findUnsent } from '../../../messages/unsent_messages'

const SAVE_DELAY = 500

/** Between the service's time of a message and the phone's time of its last try. */
const LONGEST_DIFFERENCE = 3_600_000

/** It may have got through without the app hearing of it. */
function isDelivered(conversationId: string, { text, attachments, lastUpdated }: UnsentDraft): boolean {
  return listedMessages(conversationId).some(
    (one) =>
      one.mine &&
      one.text === text &&
      attachments.every(({ id }) => one.attachments?.some((attachment) => attachment.id === id)) &&
      Date.parse(one.createdAt) > lastUpdated - LONGEST_DIFFERENCE,
  )
}

/** What the page's composer begins with: also what the app was closed over before it got through. */
function useStoredDraft(conversationId: string, place: DraftPlace) {
  // It waits for the storage: an empty field would else be saved over the draft.
  const [stored] = chatHost().useAsyncStorage<unknown>(DRAFTS_KEY, undefined, true)
  const [found] = useState(() => {
    const left = unsentIn(stored, place).filter(({ messageId }) => !findUnsent(conversationId, messageId))
    const parts = [...left.filter((one) => !isDelivered(conversationId, one)), draftIn(stored, place) ?? NO_DRAFT]
    const text = parts.flatMap((part) => part.text || []).join('\n')
    return { left, draft: { text, attachments: parts.flatMap(({ attachments }) => attachments) } }
  })
  return found
}

/** `draft` is what was stored for this page when the composer was built. */
export function useMessageDraft() {
  const page = useConversationContext()
  const place = { pageKey: pageKeyOf(page), personId: useChatCurrentPerson().id }
  const { draft, left } = useStoredDraft(page.conversationId, place)
  const saveDraft = (content: DraftContent) =>
    chatHost().changeStoredValue(DRAFTS_KEY, (now) =>
      left.reduce(
        (drafts, { messageId }) => withDraft(drafts, placeOfUnsent(place, messageId), NO_DRAFT),
        withDraft(now, place, content),
      ),
    )
  return { draft, saveDraft, clearDraft: () => saveDraft(NO_DRAFT) }
}

/** Soon after each change, and at once when the composer goes or the app is put away. */
export function useDraftSaving(
  { text, attachments }: DraftContent,
  saveDraft: ((content: DraftContent) => void) | undefined,
): void {
  const save = useEffectEvent((content: DraftContent = { text, attachments }) => saveDraft?.(content))
  useEffect(() => {
    const timer = setTimeout(() => save({ text, attachments }), SAVE_DELAY)
    return () => clearTimeout(timer)
  }, [text, attachments])
  useEffect(() => {
    const stopListening = chatHost().onAppStateChange((state) => state !== 'active' && save())
    return () => {
      stopListening()
      save()
    }
  }, [])
}
