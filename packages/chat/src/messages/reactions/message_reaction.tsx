import { StyleSheet } from 'react-native'
import { PlatformPressable } from '../../display/buttons/platform_pressable'
import { toggleRole } from '../../display/roles'
import { Text } from '../../display/text'
import { Haptic } from '../../host/adapters'
import type { Message, ReactionCount } from '../message'
import { useMessageReactionToggle } from '../reaction_toggle'
import { REACTION_EMOJIS, useReactionStyles } from './reaction_look'

interface MessageReactionProps {
  reaction: ReactionCount
  message: Message
  conversationId: string
  onLongPress: (reaction: ReactionCount) => void
}

export const isShownReaction = ({ value, count }: ReactionCount): boolean => count > 0 && REACTION_EMOJIS.has(value)

export function MessageReaction({ reaction, message, conversationId, onLongPress }: MessageReactionProps) {
  const { value, count } = reaction
  const mine = Boolean(reaction.mine)
  const look = useReactionStyles({ mine })
  const { handleReactionToggle } = useMessageReactionToggle({ conversation_id: conversationId, message })
  return (
    <PlatformPressable
      {...toggleRole(mine)}
      rippleBase={look.rippleBase}
      style={[styles.chip, look.reaction]}
      onLongPress={() => onLongPress(reaction)}
      onPress={() => {
        Haptic.impactLight()
        handleReactionToggle({ value, mine })
      }}
    >
      <Text style={styles.text}>{REACTION_EMOJIS.get(value)}</Text>
      <Text style={styles.text}>{count}</Text>
    </PlatformPressable>
  )
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 16,
  },
  text: { fontSize: 12 },
})
