import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { AvatarGroup } from '../../display/avatars/avatar'
import { Badge } from '../../display/badge'
import { Heading } from '../../display/heading'
import { Text } from '../../display/text'
import type { Conversation, ConversationBadge } from '../../service/conversations/conversation'
import { formatDatePreview } from '../../text/dates'
import { useAtFontScaleBreakpoint, useScalableNumberOfLines } from '../../theme/font_scale'
import { useChatTheme } from '../../theme/theme_context'
import { ConversationActions } from './conversation_actions'
import { getConversationAccessibilityLabel, previewLine } from './row_texts'
import { MuteIndicator, UnreadCountBadge } from './status_marks'

/** With large text the three parts of a row stand one above the other. */
function useRowLayout() {
  const { colors } = useChatTheme()
  if (useAtFontScaleBreakpoint()) {
    return {
      row: [styles.row, { borderBottomColor: colors.borderColorDefaultDark }],
      body: styles.body,
      trailing: styles.trailingLine,
    }
  }
  return {
    row: [styles.row, styles.sideBySide, { borderBottomColor: colors.borderColorDefaultDim }],
    body: [styles.body, styles.fill],
    trailing: styles.trailing,
  }
}

interface Props {
  conversation: Conversation
  onPress: () => void
  showBadges?: boolean
  style?: StyleProp<ViewStyle>
}

export function ConversationPreview({ conversation, onPress, showBadges = true, style }: Props) {
  const { title, badges, muted, unreadCount, previewAvatarUrls, lastMessageCreatedAt } = conversation
  const { colors } = useChatTheme()
  const layout = useRowLayout()
  const isEmpty = !lastMessageCreatedAt
  return (
    <ConversationActions
      conversation={conversation}
      accessibilityLabel={getConversationAccessibilityLabel(conversation, showBadges)}
      onPress={onPress}
      style={[layout.row, style]}
    >
      <AvatarGroup
        sourceUris={previewAvatarUrls}
        showFallback={isEmpty}
        fallbackIconName={isEmpty ? 'people.noTextMessage' : 'general.person'}
      />
      <View style={layout.body}>
        <Heading
          variant="h3"
          numberOfLines={useScalableNumberOfLines(1)}
          style={{ fontSize: 16, color: colors.textColorDefaultPrimary }}
        >
          {title}
        </Heading>
        <Text
          variant="tertiary"
          numberOfLines={useScalableNumberOfLines(2)}
          style={isEmpty && { color: colors.interaction }}
        >
          {previewLine(conversation)}
        </Text>
        {showBadges && !!badges?.length && <ConversationBadges badges={badges} />}
      </View>
      {(!isEmpty || unreadCount > 0 || muted) && (
        <View style={layout.trailing}>
          <Text variant="tertiary">{formatDatePreview(lastMessageCreatedAt)}</Text>
          <View style={styles.marks}>
            <UnreadCountBadge count={unreadCount} showDot={muted} />
            <MuteIndicator muted={muted} />
          </View>
        </View>
      )}
    </ConversationActions>
  )
}

function ConversationBadges({ badges }: { badges: ConversationBadge[] }) {
  const lines = useScalableNumberOfLines(1)
  return (
    <View style={styles.badges}>
      {badges.map(({ appName, cvnResourceType, text }, place) => (
        <Badge
          key={place}
          variant="meta"
          productLogoName={appName}
          label={cvnResourceType}
          metaLabel={text}
          numberOfLinesMetaLabel={lines}
        />
      ))}
    </View>
  )
}

export function ConversationPreviewSkeleton() {
  const { fillColorNeutral080: strong, fillColorNeutral090: faint } = useChatTheme().colors
  const layout = useRowLayout()
  const bar = (width: number, height: number, backgroundColor: string) => (
    <View style={{ width, height, backgroundColor, borderRadius: 4 }} />
  )
  return (
    <View aria-hidden testID="conversation-skeleton" style={layout.row}>
      <AvatarGroup showFallback />
      <View style={layout.body}>
        {bar(120, 20, strong)}
        {bar(80, 16, faint)}
        <Badge variant="meta" label={'\u00a0'.repeat(7)} metaLabel={'\u00a0'.repeat(14)} style={styles.badges} />
      </View>
      {bar(60, 16, faint)}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { gap: 8, paddingVertical: 12, paddingHorizontal: 16, borderBottomWidth: 1 },
  sideBySide: { flexDirection: 'row' },
  body: { gap: 2 },
  fill: { flex: 1 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 4, marginTop: 4, columnGap: 4 },
  trailing: { alignItems: 'flex-end', gap: 4 },
  trailingLine: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  marks: { flexDirection: 'row', alignItems: 'center', gap: 4 },
})
