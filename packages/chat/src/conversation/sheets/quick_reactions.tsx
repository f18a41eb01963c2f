import { phone } from 'brindo/host'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { PlatformPressable } from '../../display/buttons/platform_pressable'
import { toggleRole } from '../../display/roles'
import { Text } from '../../display/text'
import { Haptic } from '../../host/adapters'
import type { Message } from '../../messages/message'
import { REACTION_EMOJIS, useReactionStyles } from '../../messages/reactions/reaction_look'
import { useFontScale } from '../../theme/font_scale'
import { useChatTheme } from '../../theme/theme_context'

const scaling = { maxFontSizeMultiplier: 1.3 }

export function QuickReactions({
  message,
  onToggle,
}: {
  message: Message
  onToggle: (reaction: { value: string; mine: boolean }) => void
}) {
  const borderBottomColor = useChatTheme().colors.borderColorDefaultBase
  const side = 46 * useFontScale(scaling) + (phone() === 'android' ? 2 : 0)
  const spare = useWindowDimensions().width - REACTION_EMOJIS.size * side
  const gap = Math.min(16, spare / (REACTION_EMOJIS.size + 1))
  return (
    <View style={[styles.row, { borderBottomColor, gap }]}>
      {[...REACTION_EMOJIS].map(([value, emoji]) => {
        const mine = message.reactionCounts?.some((one) => one.value === value && one.mine) ?? false
        return (
          <QuickReaction key={value} emoji={emoji} mine={mine} side={side} onPress={() => onToggle({ value, mine })} />
        )
      })}
    </View>
  )
}

type QuickReactionProps = { emoji: string; mine: boolean; side: number; onPress: () => void }

function QuickReaction({ emoji, mine, side, onPress }: QuickReactionProps) {
  const { rippleBase, reaction } = useReactionStyles({ mine })
  return (
    <PlatformPressable
      {...toggleRole(mine)}
      rippleBase={rippleBase}
      style={[reaction, styles.button, { width: side, height: side }]}
      onPress={() => {
        Haptic.impactLight()
        onPress()
      }}
    >
      <Text style={styles.emoji} {...scaling}>
        {emoji}
      </Text>
    </PlatformPressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'center',
    paddingTop: 24,
    paddingBottom: 16,
    marginBottom: 4,
    borderBottomWidth: 1,
  },
  button: { alignItems: 'center', justifyContent: 'center', borderRadius: 32 },
  emoji: { fontSize: 24 },
})
