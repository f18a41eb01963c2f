import { StyleSheet } from 'react-native'
import FormSheet, { getFormSheetScreenOptions } from '../../display/form_sheet'
import { pathSegment } from '../../host/host'
import { openInBrowser } from '../../host/web_addresses'
import { getAttachmentLabelName } from '../../messages/attachments/attachment'
import { forgetUnsentAttachment } from '../../messages/unsent_messages'
import { type ChatScreenProps, useChatNavigation } from '../../routes/chat_routes'
import { conversationPath } from '../../service/conversations/conversation_requests'
import { confirmDeletion, useSheetDeletion } from './deleting'

export const AttachmentActionsScreenOptions = getFormSheetScreenOptions({ headerTitle: 'Attachment actions' })

export function AttachmentActionsScreen({ route: { params } }: ChatScreenProps<'AttachmentActions'>) {
  const { conversation_id, attachmentId, attachmentUrl } = params
  const navigation = useChatNavigation()
  const kind = getAttachmentLabelName(params.attachmentContentType)
  const { deleteIt, isDeleting } = useSheetDeletion({
    conversation_id,
    url: `${conversationPath(conversation_id)}/message_attachments/${pathSegment(attachmentId)}`,
    what: `${kind} attachment`,
    onDeleted: () => forgetUnsentAttachment(conversation_id, attachmentId),
  })
  return (
    <FormSheet.Root contentStyle={styles.content}>
      <FormSheet.Action
        title="Open in browser"
        iconName="general.newWindow"
        accessibilityRole="link"
        accessibilityLabel={`Open ${kind} in browser`}
        accessibilityHint={`${kind} can be downloaded and shared through the browser.`}
        onPress={() => {
          openInBrowser(attachmentUrl)
          navigation.goBack()
        }}
      />
      {(params.myMessage || params.canDeleteNonAuthoredMessages) && (
        <FormSheet.Action
          title={`Delete ${kind}`}
          iconName="publishing.trash"
          appearance="danger"
          loading={isDeleting}
          onPress={() =>
            confirmDeletion(`Delete ${kind}`, 'Are you sure you want to permanently delete this attachment?', deleteIt)
          }
        />
      )}
    </FormSheet.Root>
  )
}

const styles = StyleSheet.create({ content: { paddingTop: 16 } })
