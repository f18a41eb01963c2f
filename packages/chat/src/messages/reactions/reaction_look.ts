import { changeLightness } from 'brindo/color-shades'
import { useInteractionGhostBackgroundColor } from '../../theme/derived_colors'
import { useChatTheme } from '../../theme/theme_context'

/** In the order in which they are offered. */
export const REACTION_EMOJIS = new Map([
  ['thumbs_up', '👍'],
  ['thumbs_down', '👎'],
  ['pray', '🙏'],
  ['laugh', '😂'],
  ['heart', '❤️'],
])

export function useReactionStyles({ mine }: { mine: boolean }) {
  const { name, interaction, fillColorNeutral060 } = useChatTheme().colors
  const ghost = useInteractionGhostBackgroundColor()
  const ownBorder = mine && changeLightness(interaction, () => (name === 'dark' ? 0.2 : 0.8))
  return {
    rippleBase: mine ? interaction : fillColorNeutral060,
    reaction: {
      borderWidth: 1,
      borderColor: ownBorder || 'transparent',
      backgroundColor: mine ? ghost : fillColorNeutral060,
      overflow: 'hidden',
    },
  } as const
}
