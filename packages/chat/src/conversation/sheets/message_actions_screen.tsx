import { ScrollView } from 'react-native'
import { DefaultLoading } from '../../display/default_loading'
import FormSheet, { getFormSheetScreenOptions } from '../../display/form_sheet'
import { Clipboard, Haptic } from '../../host/adapters'
import { announce } from '../../host/host'
import { isTemporaryMessageId, type Message } from '../../messages/message'
import { useFoundMessage } from '../../messages/message_reads'
import { messagePath } from '../../messages/message_requests'
import { useMessageReactionToggle } from '../../messages/reaction_toggle'
import { forgetUnsent, useUnsent } from '../../messages/unsent_messages'
import { type ChatScreenProps, type ChatStackRoutes, useChatNavigation } from '../../routes/chat_routes'
import { useRepliesEnabled } from '../features'
import { confirmDeletion, useSheetDeletion } from './deleting'
import { QuickReactions } from './quick_reactions'

export const MessageActionsScreenOptions = getFormSheetScreenOptions({
  headerTitle: 'Message actions',
  sheetAllowedDetents: [0.5],
})

export const MessageActionsScreen = ({ route: { params } }: ChatScreenProps<'MessageActions'>) =>
  isTemporaryMessageId(params.message_id) ? (
    <FormSheet.Root contentStyle={{ paddingTop: 16 }}>
      <FailedMessage {...params} />
    </FormSheet.Root>
  ) : (
    <FormSheet.Root>
      <StoredMessage {...params} />
    </FormSheet.Root>
  )

type Params = ChatStackRoutes['MessageActions']

function StoredMessage(params: Params) {
  const { conversation_id, message_id: messageId } = params
  const { message, isLoading } = useFoundMessage({ conversation_id, messageId })
  return message ? <MessageActionsScreenContent message={message} {...params} /> : isLoading && <DefaultLoading />
}

/** One that was never stored. It would stand there for good, where it can't be sent any more. */
function FailedMessage({ conversation_id, message_id }: Params) {
  const navigation = useChatNavigation()
  const message = useUnsent(conversation_id).find(({ record }) => record.id === message_id)?.record
  if (!message) return null
  function throwAway(failed: Message): void {
    forgetUnsent(conversation_id, failed)
    if (navigation.isFocused()) navigation.goBack()
  }
  return (
    <>
      <CopyAction message={message} onCopied={navigation.goBack} />
      <DeleteAction onConfirmed={() => throwAway(message)} />
    </>
  )
}

const textToCopy = ({ text, attachments }: Message): string =>
  text || attachments?.find((attachment) => attachment.type === 'giphy')?.titleLink || ''

function CopyAction({ message, onCopied }: { message: Message; onCopied: () => void }) {
  function copy(): void {
    Clipboard.setStringAsync(textToCopy(message)).catch(() => {})
    onCopied()
  }
  return (
    <FormSheet.Action
      title="Copy text"
      iconName="services.fileCopy"
      accessibilityHint="Copies text and links to clipboard"
      onPress={copy}
    />
  )
}

interface DeleteActionProps {
  disabled?: boolean
  loading?: boolean
  onConfirmed: () => void
}

const DeleteAction = ({ onConfirmed, ...state }: DeleteActionProps) => (
  <FormSheet.Action
    title="Delete message"
    iconName="publishing.trash"
    appearance="danger"
    accessibilityHint="Opens a confirmation alert to delete this message permanently."
    {...state}
    onPress={() =>
      confirmDeletion('Delete message', 'Are you sure you want to permanently delete this message?', onConfirmed)
    }
  />
)

function MessageActionsScreenContent({
  message,
  conversation_id,
  message_id,
  ...params
}: Params & { message: Message }) {
  const navigation = useChatNavigation()
  const mayReply = useRepliesEnabled() && !params.inReplyScreen
  // An answer may come when the person has closed the sheet already.
  const close = () => navigation.isFocused() && navigation.goBack()
  const { handleReactionToggle, isPending } = useMessageReactionToggle({
    conversation_id,
    message,
    onSuccess() {
      announce('Done')
      close()
    },
  })
  const { deleteIt, isDeleting } = useSheetDeletion({
    conversation_id,
    url: `${messagePath(conversation_id, message_id)}/`,
    what: 'message',
    onDeleted: () => forgetUnsent(conversation_id, message),
  })

  function reply(): void {
    const { reply_root_author_name } = params
    const thread = { conversation_id, reply_root_id: message.replyRootId ?? message_id, reply_root_author_name }
    close()
    requestAnimationFrame(() => navigation.navigate('ConversationReply', thread))
  }
  function viewReceipts(): void {
    Haptic.impactLight()
    navigation.replace('MessageReadReceipts', { conversation_id, message_id })
  }

  return (
    <ScrollView alwaysBounceVertical={false}>
      <QuickReactions message={message} onToggle={handleReactionToggle} />
      {mayReply && (
        <FormSheet.Action
          title="Reply to message"
          iconName="registrations.undo"
          accessibilityRole="link"
          accessibilityHint="Navigates to the reply screen"
          onPress={reply}
        />
      )}
      <CopyAction message={message} onCopied={close} />
      {message.mine && (
        <>
          <FormSheet.Action
            title="Edit message"
            iconName="accounts.editor"
            accessibilityHint="Opens existing text in the message form input."
            onPress={() =>
              navigation.popTo(
                // Whoever goes on writing afterwards still answers in the thread.
                params.inReplyScreen ? 'ConversationReply' : 'Conversation',
                { conversation_id, editing_message_id: message_id },
                { merge: true },
              )
            }
          />
          <FormSheet.Action
            title="View read receipts"
            iconName="general.checkPerson"
            accessibilityHint="Opens a modal with a list of people who read your message."
            onPress={viewReceipts}
          />
        </>
      )}
      {(message.mine || params.canDeleteNonAuthoredMessages) && (
        <DeleteAction disabled={isPending} loading={isDeleting} onConfirmed={deleteIt} />
      )}
    </ScrollView>
  )
}
