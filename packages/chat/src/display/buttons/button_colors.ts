/*
 * Turns a button's state and appearance into theme colours. One function reduces the state to a
 * key, and the hooks return maps to look that key up in, so the maps need a disabled entry beside
 * the appearances.
 */
import type { TextProps } from 'react-native'
import { useChatTheme } from '../../theme/theme_context'

export type ButtonAppearance = 'interaction' | 'danger'
export type IconButtonAppearance = ButtonAppearance | 'neutral'

/** How a button's title follows the system's text size. */
export type TitleScaling = Pick<
  TextProps,
  'maxFontSizeMultiplier' | 'minimumFontScale' | 'adjustsFontSizeToFit' | 'allowFontScaling'
>

type Flag = boolean | null | undefined

/**
 * Disabled and loading win over the appearance: a danger button that is loading gets the key
 * disabled. The type parameter keeps the caller's own set of appearances in the result.
 */
export const getColorKey = <Appearance>(state: { disabled?: Flag; loading?: Flag; appearance: Appearance }) =>
  state.disabled || state.loading ? ('disabled' as const) : state.appearance

export function useButtonColorOptionMap() {
  const { colors } = useChatTheme()
  return { interaction: colors.interaction, danger: colors.statusErrorFill, disabled: colors.textColorDefaultDisabled }
}

export function useGradientColorMap() {
  const { buttonStart, buttonEnd, interaction, statusErrorFill, fillColorButtonNeutralSolidDisabled } =
    useChatTheme().colors
  // Each entry is a pair of start and end. Equal colours give an even fill, as does interaction in
  // a theme that sets neither button colour.
  return {
    interaction: [buttonStart ?? interaction, buttonEnd ?? interaction],
    danger: [statusErrorFill, statusErrorFill],
    disabled: [fillColorButtonNeutralSolidDisabled, fillColorButtonNeutralSolidDisabled],
  } as const
}

export function useIconButtonColorOptionMap() {
  const { colors } = useChatTheme()
  return { ...useButtonColorOptionMap(), neutral: colors.iconColorDefaultSecondary }
}
