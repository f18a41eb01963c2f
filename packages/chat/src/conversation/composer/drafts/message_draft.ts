import { useEffect, useEffectEvent, useState } from 'react'
import { useChatCurrentPerson } from '../../../gate/current_person'
import { chatHost } from '../../../host/host'
import { pageKeyOf, useConversationContext } from '../../../messages/conversation_context'
import { type DraftContent, draftIn, withDraft } from './stored_drafts'

const DRAFTS_KEY = 'chat_message_drafts'

const SAVE_DELAY = 500

export const changeDraft = (place: string, changed: (draft: DraftContent) => DraftContent): void =>
  chatHost().changeStoredValue(DRAFTS_KEY, (now) => withDraft(now, place, changed(draftIn(now, place))))

/** `draft` is what was stored for this page when the composer was built. */
export function useMessageDraft() {
  const place = `${useChatCurrentPerson().id}/${pageKeyOf(useConversationContext())}`
  // It waits for the storage: an empty field would else be saved over the draft.
  const [stored] = chatHost().useAsyncStorage<unknown>(DRAFTS_KEY, undefined, true)
  const [draft] = useState(() => draftIn(stored, place))
  return { place, draft, saveDraft: (content: DraftContent) => changeDraft(place, () => content) }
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
