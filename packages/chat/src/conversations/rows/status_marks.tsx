import { StyleSheet, View } from 'react-native'
import { Icon } from '../../display/icon'
import { Text } from '../../display/text'
import { MAX_FONT_SIZE_MULTIPLIER, platformFontWeightBold } from '../../theme/constants'
import { useFontScale } from '../../theme/font_scale'
import { useChatTheme } from '../../theme/theme_context'
import { tokens } from '../../theme/tokens'

export function UnreadCountBadge({ count, showDot }: { count: number; showDot: boolean }) {
  const backgroundColor = useChatTheme().colors.fillColorInteractionDefault
  const maxFontSizeMultiplier = MAX_FONT_SIZE_MULTIPLIER * 1.5
  const scale = useFontScale({ maxFontSizeMultiplier })
  if (!count) return null
  if (showDot)
    return (
      <View
        testID="unread-dot"
        style={{ width: 8 * scale, height: 8 * scale, borderRadius: 4 * scale, backgroundColor }}
      />
    )
  return (
    <View style={[styles.pill, { borderRadius: 24 * scale, backgroundColor }]}>
      <Text variant="footnote" maxFontSizeMultiplier={maxFontSizeMultiplier} style={styles.count}>
        {count > 99 ? '99+' : count}
      </Text>
    </View>
  )
}

export function MuteIndicator({ muted }: { muted: boolean }) {
  const color = useChatTheme().colors.iconColorDefaultDim
  if (!muted) return null
  return (
    <Icon
      name="general.bellMuted"
      testID="muted-bell"
      style={{ fontSize: 16, color }}
      maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER}
    />
  )
}

const styles = StyleSheet.create({
  pill: { alignSelf: 'flex-end', paddingVertical: 2, paddingHorizontal: 8 },
  count: { color: tokens.colorNeutral100White, fontWeight: platformFontWeightBold },
})
