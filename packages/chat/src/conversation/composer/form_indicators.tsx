import { StyleSheet, View } from 'react-native'
import { TextButton } from '../../display/buttons/text_button'
import { Heading } from '../../display/heading'
import { Icon } from '../../display/icon'
import { useConversationContext } from '../../messages/conversation_context'
import { useChatNavigation } from '../../routes/chat_routes'
import { MAX_FONT_SIZE_MULTIPLIER_LANDMARK, platformFontWeightMedium } from '../../theme/constants'
import { useScalableNumberOfLines } from '../../theme/font_scale'
import { useRepliesEnabled } from '../features'
import { useMessageForm } from './message_form_state'

export function replyTitle(rootAuthorName: string | undefined): string {
  const firstName = rootAuthorName?.split(' ')[0]
  return firstName ? `Reply to ${firstName}` : 'Reply'
}

export function EditingIndicator() {
  const { isEditing, cancelEditing } = useMessageForm()
  if (!isEditing) return null
  return (
    <FormIndicatorRow
      title="Editing message"
      icon="accounts.editor"
      action="Cancel"
      hint="Exit message editing mode without saving"
      onPress={cancelEditing}
    />
  )
}

export function ReplyIndicator({ rootAuthorName }: { rootAuthorName: string | undefined }) {
  const navigation = useChatNavigation()
  const { currentPageReplyRootId } = useConversationContext()
  if (!useRepliesEnabled() || !currentPageReplyRootId) return null
  return (
    <FormIndicatorRow
      title={replyTitle(rootAuthorName)}
      icon="registrations.undo"
      action="Exit replies"
      hint="Return to the main conversation"
      onPress={navigation.goBack}
    />
  )
}

function FormIndicatorRow({
  title,
  icon,
  action,
  hint,
  onPress,
}: Record<'title' | 'icon' | 'action' | 'hint', string> & { onPress: () => void }) {
  const landmark = { maxFontSizeMultiplier: MAX_FONT_SIZE_MULTIPLIER_LANDMARK }
  return (
    <View style={styles.row}>
      <Icon name={icon} size={16} />
      <Heading variant="h4" numberOfLines={useScalableNumberOfLines(1)} style={styles.title} {...landmark}>
        {title}
      </Heading>
      <TextButton variant="tertiary" accessibilityHint={hint} onPress={() => onPress()} {...landmark}>
        {action}
      </TextButton>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 4 },
  title: { flex: 1, fontWeight: platformFontWeightMedium, textTransform: 'none' },
})
