import type { TextStyle, ViewStyle } from 'react-native'
import type { Optional } from '../optional'
import type { Tokens } from '../theme/tokens'

export type ButtonFlags = Optional<{
  disabled: boolean
  secondary: boolean
  minor: boolean
  compact: boolean
  /** Text alone. */
  plain: boolean
  /** Text alone, in the blue of iOS. */
  system: boolean
  /** For what can't be taken back; shows with `secondary` or `minor`. */
  destroy: boolean
  badge: boolean
}>

type Extras = Optional<{ bgColor: string; hasAvatar: boolean }>

type ButtonForm = {
  fill: readonly [string, string]
  outer: ViewStyle
  /** Lies over the outer shape. */
  compactShape?: ViewStyle
  /** Leaves only a ring of the fill. */
  inner?: ViewStyle
  label: TextStyle
}

export const iosBlue = '#007AFF'

const flat = (color: string) => [color, color] as const

/** What the flags look like together: each rule overrides those above it. Measures grow by `scale`. */
export function buttonForm(flags: ButtonFlags, theme: Tokens, scale: number, { bgColor, hasAvatar }: Extras = {}) {
  const { disabled, secondary, minor, compact, plain, system, destroy, badge } = flags
  // A label of two lines makes it higher.
  const pill = (height: number, paddingHorizontal: number): ViewStyle => ({
    minHeight: height * scale,
    paddingHorizontal: paddingHorizontal * scale,
  })
  const innerPill = (height: number, paddingHorizontal: number): ViewStyle => ({
    ...pill(height, paddingHorizontal),
    backgroundColor: theme.surface0,
    borderRadius: 20 * scale,
  })
  const minorRing = { outer: { padding: 1 }, inner: innerPill(22, 12) }

  const form: ButtonForm = {
    fill: bgColor ? flat(bgColor) : [theme.buttonStart, theme.buttonEnd],
    outer: { minHeight: 40 * scale, paddingHorizontal: 32, paddingVertical: 4 * scale },
    label: { color: 'white', fontSize: 16 },
  }
  const change = (changes: Partial<ButtonForm>) => Object.assign(form, changes)

  if (disabled) change({ label: { color: theme.tint1, fontSize: 16 }, fill: flat(theme.tint4) })
  if (badge) {
    change({
      outer: { padding: 4 * scale, borderRadius: 32 * scale },
      fill: flat(theme.surface3),
      label: {
        color: disabled ? theme.tint6 : theme.text2,
        fontSize: 14,
        lineHeight: 20,
        fontWeight: '600',
        ...(hasAvatar && { paddingHorizontal: 8 * scale }),
      },
    })
  }
  if (compact) change({ compactShape: pill(32, 16) })
  if (plain) {
    change({
      fill: flat('transparent'),
      outer: { paddingHorizontal: 0, borderRadius: 0 },
      label: { color: theme.text3, fontSize: 16, fontWeight: '400' },
    })
  }
  if (system) {
    change({
      fill: flat('transparent'),
      outer: { paddingHorizontal: 0, paddingVertical: 12 * scale },
      label: { color: iosBlue, fontSize: 16, fontWeight: '400' },
    })
  }
  if (secondary) {
    change({
      outer: { padding: 2 },
      inner: compact ? innerPill(28, 16) : innerPill(36, 32),
      label: { color: theme.brand, fontSize: 16 },
    })
    delete form.compactShape
  }
  if (secondary && disabled) change({ label: { color: theme.tint5, fontSize: 16 }, fill: flat(theme.tint3) })
  if (secondary && destroy) {
    change({
      outer: { padding: 2 * scale },
      label: { color: theme.buttonError, fontSize: 16 },
      fill: flat(theme.buttonError),
    })
  }
  if (minor) change({ label: { color: 'white', fontSize: 14 }, outer: pill(24, 12) })
  if (minor && destroy) {
    change({ ...minorRing, label: { color: theme.buttonError, fontSize: 14 }, fill: flat(theme.buttonError) })
  }
  if (minor && secondary) change({ ...minorRing, label: { color: theme.brand, fontSize: 14 } })
  if (minor && compact) {
    change({
      fill: flat('transparent'),
      outer: { paddingHorizontal: 0 },
      label: { color: theme.text3, fontSize: 14 },
    })
  }
  return form
}

/** How far the touch area reaches above and below the button, so that a finger finds small ones too. */
export function touchMargin({ minor, compact, badge, plain }: ButtonFlags) {
  const height = minor ? 24 : compact || badge ? 32 : plain ? 20 : 40
  return (44 - height) / 2
}
