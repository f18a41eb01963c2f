import { phone } from 'brindo/host'
import { usePressAfterCorrection } from 'brindo/primitives'
import { type ComponentRef, createContext, useContext, useEffect, useEffectEvent, useRef, useState } from 'react'
import type { TextInput } from 'react-native'
import { useKeyboardOpen } from '../../display/keyboard_view'
import { Haptic } from '../../host/adapters'
import { useChatContext } from '../../host/chat_context'
import { chatHost } from '../../host/host'
import { isUploaded } from '../../messages/attachments/uploads/picked_files'
import { useConversationContext } from '../../messages/conversation_context'
import type { Message } from '../../messages/message'
import { useMessageCreateOrUpdate } from '../../messages/sending'
import { forgetUnsent } from '../../messages/unsent_messages'
import { useChatNavigation, useChatRoute } from '../../routes/chat_routes'
import { useBroadcastTypingStatus } from '../typing/typing_status'
import { useAttachmentUploader } from './drafts/draft_uploads'
import { useDraftSaving, useMessageDraft } from './drafts/message_draft'
import { NO_DRAFT } from './drafts/stored_drafts'

const GIF_COMMAND = '/giphy '

export const LONGEST_SEARCH = 50
export const LONGEST_MESSAGE = 5000

/** On Android a sheet that opens while the keyboard goes takes the wrong height. */
function useGifSheet() {
  const navigation = useChatNavigation()
  const { conversationId: conversation_id, currentPageReplyRootId } = useConversationContext()
  const [search_term, setSearchTerm] = useState<string>()
  const mustWait = useKeyboardOpen() && phone() === 'android'
  useEffect(() => {
    if (search_term === undefined || mustWait) return
    setSearchTerm(undefined)
    navigation.navigate('SendGiphy', {
      conversation_id,
      search_term,
      reply_root_id: currentPageReplyRootId ?? undefined,
    })
  }, [search_term, mustWait, navigation, conversation_id, currentPageReplyRootId])
  return (term: string) => {
    chatHost().dismissKeyboard()
    Haptic.impactLight()
    setSearchTerm(term)
  }
}

/** An edit begins with its message's text, and leaves the draft alone. */
export function useMessageFormState(currentlyEditingMessage: Message | undefined) {
  const { conversationId, currentPageReplyRootId: replyRootId } = useConversationContext()
  const navigation = useChatNavigation<'Conversation'>()
  const { place, draft, saveDraft } = useMessageDraft()
  const isEditing = Boolean(currentlyEditingMessage)
  const [text, setText] = useState((currentlyEditingMessage ?? draft).text ?? '')
  const [usingGiphy, setUsingGiphy] = useState(false)
  const attachmentUploader = useAttachmentUploader({
    conversationId,
    ...(isEditing
      ? { place: `${place}/edit`, draftAttachments: NO_DRAFT.attachments }
      : { place, draftAttachments: draft.attachments }),
  })
  const { attachments, pendingUploads } = attachmentUploader
  const { mutate } = useMessageCreateOrUpdate({ conversationId, message: currentlyEditingMessage, replyRootId })
  const broadcastTyping = useBroadcastTypingStatus()
  const openGifSheet = useGifSheet()
  useDraftSaving({ text, attachments }, isEditing ? undefined : saveDraft)
  // Only a correction has no draft.
  const hasCorrection = chatHost().useUnsavedChanges(isEditing && text)

  const canGiphy = Boolean(useChatContext().giphyApiKey) && !isEditing
  const uploaded = attachments.filter(isUploaded)
  const disabled = pendingUploads || (!text && uploaded.length === 0)

  function onChangeText(typed: string): void {
    if (typed) broadcastTyping()
    const isCommand = canGiphy && !usingGiphy && typed.startsWith(GIF_COMMAND)
    if (isCommand) setUsingGiphy(true)
    setText(isCommand ? '' : typed)
  }

  function clearText(): void {
    setText('')
    setUsingGiphy(false)
    navigation.setParams({ editing_message_id: null, clear_input: false })
  }
  function reset(): void {
    const left = attachmentUploader.reset()
    clearText()
    if (!isEditing) saveDraft({ text: '', attachments: left })
  }

  function cancelEditing(): void {
    // What everybody else reads stands there again.
    if (currentlyEditingMessage?.error) forgetUnsent(conversationId, currentlyEditingMessage)
    reset()
  }

  const input = useRef<ComponentRef<typeof TextInput>>(null)
  // A second press comes before the empty field is drawn.
  const isSent = useRef(false)
  useEffect(() => {
    isSent.current = false
  })
  function onSubmit(): void {
    if (disabled || isSent.current) return
    if (usingGiphy) {
      openGifSheet(text)
      return
    }
    isSent.current = true
    // Its button can't be pressed any more, and would lose the focus to the top of the page.
    if (text) input.current?.focus()
    const files = uploaded.map(({ id, file }) => ({ type: 'MessageAttachment' as const, id, file }))
    mutate(isEditing ? { text } : { text, attachments: files })
    reset()
  }

  // Set by the GIF sheet. From a link it would arrive as a text, and doesn't count.
  // Photos stay: the GIF went without them.
  const isToBeCleared = useChatRoute<'Conversation'>().params.clear_input === true
  const clear = useEffectEvent(clearText)
  useEffect(() => {
    if (isToBeCleared) clear()
  }, [isToBeCleared])

  return {
    input,
    text,
    onChangeText,
    onSubmit: usePressAfterCorrection(onSubmit, { staysInField: true }),
    cancelEditing,
    disabled,
    isEditing,
    hasCorrection,
    canGiphy,
    usingGiphy,
    setUsingGiphy,
    attachmentUploader,
  }
}

export const MessageFormContext = createContext<ReturnType<typeof useMessageFormState> | undefined>(undefined)

export function useMessageForm() {
  const form = useContext(MessageFormContext)
  if (!form) throw new Error('MessageForm components must be used within MessageForm.Root')
  return form
}
