import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { compound } from '../../display/compound'
import { Spinner } from '../../display/spinner'
import { chatHost } from '../../host/host'
import type { Message } from '../../messages/message'
import { useFoundMessage } from '../../messages/message_reads'
import type { ConversationParams } from '../../routes/chat_routes'
import { useFontScale } from '../../theme/font_scale'
import { useChatTheme } from '../../theme/theme_context'
import { AttachmentPicker, Commands, SubmitButton } from './form_buttons'
import { EditingIndicator, ReplyIndicator } from './form_indicators'
import { FormInput } from './form_input'
import { MessageFormContext, useMessageFormState } from './message_form_state'

interface RootProps {
  currentlyEditingMessage: Message | undefined
  rootAuthorName: string | undefined
  children: ReactNode
}

function Root({ currentlyEditingMessage, rootAuthorName, children }: RootProps) {
  const borderTopColor = useChatTheme().colors.borderColorDefaultBase
  const { KeepTypedForm } = chatHost()
  const form = useMessageFormState(currentlyEditingMessage)
  return (
    <MessageFormContext value={form}>
      {form.hasCorrection && <KeepTypedForm />}
      <View style={[styles.form, { borderTopColor }]}>
        <EditingIndicator />
        <ReplyIndicator rootAuthorName={rootAuthorName} />
        <View style={styles.row}>{children}</View>
      </View>
    </MessageFormContext>
  )
}

const MessageForm = compound('MessageForm', { Root, AttachmentPicker, Commands, TextInput: FormInput, SubmitButton })

/** Once found it is kept: whatever becomes of the lists, the correction stays in the field. */
function useEditedMessage({ conversation_id, editing_message_id }: ConversationParams) {
  const [kept, keep] = useState<Message>()
  // Null ends it. A link to the open conversation only takes the parameter away.
  const wantedId = editing_message_id === undefined ? kept?.id : editing_message_id
  const edited = kept?.id === wantedId ? kept : undefined
  const { message, isLoading } = useFoundMessage({ conversation_id, messageId: edited ? null : wantedId })
  const next = edited ?? (message?.mine ? message : undefined)
  if (next !== kept) keep(next)
  const [hasEdited, setHasEdited] = useState(false)
  if (next && !hasEdited) setHasEdited(true)
  return { edited: next, isLoading, hasEdited }
}

export function Composer(params: ConversationParams) {
  const { edited, isLoading, hasEdited } = useEditedMessage(params)
  // Where large words have no room beside the tools, the field moves below them.
  const minWidth = 160 * useFontScale({ maxFontSizeMultiplier: 1.75 })
  if (isLoading) return <Spinner style={styles.waiting} />
  return (
    <MessageForm.Root
      key={edited ? `edit-message-form-${edited.id}` : 'new-message-form'}
      currentlyEditingMessage={edited}
      rootAuthorName={params.reply_root_author_name}
    >
      <View style={styles.tools}>
        <MessageForm.AttachmentPicker />
        <MessageForm.Commands />
      </View>
      <View style={[styles.field, { minWidth }]}>
        {/* A correction begins and ends with a new form, in which the person goes on writing. */}
        <MessageForm.TextInput autoFocus={hasEdited} />
        <MessageForm.SubmitButton />
      </View>
    </MessageForm.Root>
  )
}

const styles = StyleSheet.create({
  // Its menu reaches over the messages.
  form: { gap: 12, padding: 12, borderTopWidth: 1, zIndex: 1 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', rowGap: 8 },
  tools: { flexDirection: 'row' },
  field: { flex: 1, flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  waiting: { padding: 21 },
})
