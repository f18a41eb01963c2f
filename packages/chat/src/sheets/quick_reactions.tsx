import { phone } from 'brindo/host'
import { StyleSheet, View } from 'react-native'
import { PlatformPressable } from '../display/buttons/platform_pressable'
import { toggleRole } from '../display/roles'
import { Text } from '../display/text'
import { Haptic } from '../host/adapters'
import type { Message } from '../messages/message'
import { REACTION_EMOJIS, useReactionStyles } from '../messages/reactions/reaction_look'
import { useFontScale } from '../theme/font_scale'
import { useChatTheme } from '../theme/theme_context'

const scaling = { maxFontSizeMultiplier: 1.3 }

export function QuickReactions({
  message,
  onToggle,
}: {
  message: Message
  onToggle: (reaction: { value: string; mine: boolean }) => void
}) {
  const borderBottomColor = useChatTheme().colors.borderColorDefaultBase
  return (
    <View style={[styles.row, { borderBottomColor }]}>
      {[...REACTION_EMOJIS].map(([value, emoji]) => {
        const mine = message.reactionCounts?.some((one) => one.value === value && one.mine) ?? false
        return <QuickReaction key={value} emoji={emoji} mine={mine} onPress={() => onToggle({ value, mine })} />
      })}
    </View>
  )
}

function QuickReaction({ emoji, mine, onPress }: { emoji: string; mine: boolean; onPress: () => void }) {
  const { rippleBase, reaction } = useReactionStyles({ mine })
  const side = 46 * useFontScale(scaling) + (phone() === 'android' ? 2 : 0)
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
    gap: 16,
    paddingTop: 24,
    paddingBottom: 16,
    marginBottom: 4,
    borderBottomWidth: 1,
  },
  button: { alignItems: 'center', justifyContent: 'center', borderRadius: 32 },
  emoji: { fontSize: 24 },
})
