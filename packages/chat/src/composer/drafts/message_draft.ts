import { useEffect, useEffectEvent, useState } from 'react'
import { pageKeyOf, useConversationContext } from '../../conversation/conversation_context'
import { useChatCurrentPerson } from '../../gate/current_person'
import { chatHost } from '../../host/host'
import { DRAFTS_KEY, type DraftContent, draftIn, withDraft } from './stored_drafts'

const SAVE_DELAY = 500

/** `draft` is what was stored for this page when the composer was built. */
export function useMessageDraft() {
  const { useAsyncStorage, changeStoredValue } = chatHost()
  const place = { pageKey: pageKeyOf(useConversationContext()), personId: useChatCurrentPerson().id }
  // It waits for the storage: an empty field would else be saved over the draft.
  const [stored] = useAsyncStorage<unknown>(DRAFTS_KEY, undefined, true)
  const [draft] = useState(() => draftIn(stored, place))
  const saveDraft = (content: DraftContent) => changeStoredValue(DRAFTS_KEY, (now) => withDraft(now, place, content))
  return { draft, saveDraft, clearDraft: () => saveDraft({ text: '', attachments: [] }) }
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
