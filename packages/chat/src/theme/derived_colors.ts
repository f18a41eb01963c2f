import { changeLightness, fade, multiplyLightness } from 'brindo/color-shades'
import { useMemo } from 'react'
import { useChatTheme } from './theme_context'

export function useCreateAndroidRippleColor({ color }: { color: string }): string {
  const isDark = useChatTheme().colors.name === 'dark'
  return useMemo(
    () => fade(multiplyLightness(color, isDark ? 1.4 : 0.65) ?? color, isDark ? 0.4 : 0.35),
    [color, isDark],
  )
}

/** A pale tint of the interaction colour, or a deep one in the dark. */
export function useInteractionGhostBackgroundColor(): string {
  const { name, interaction } = useChatTheme().colors
  return useMemo(
    () => changeLightness(interaction, () => (name === 'dark' ? 0.12 : 0.92)) ?? 'transparent',
    [name, interaction],
  )
}
