import { platformMargin } from 'brindo'
import type { TextStyle, ViewStyle } from 'react-native'
import { operatingSystem } from '@/platform/device/operating_system'
import type { ListVariant } from './list_context'

export const isCard = (variant: ListVariant) => variant.startsWith('card')

const cardTop = { borderTopLeftRadius: 8, borderTopRightRadius: 8, paddingTop: 16 }
const cardBottom = { borderBottomLeftRadius: 8, borderBottomRightRadius: 8, paddingBottom: 16, marginBottom: 16 }

const segments: Record<ListVariant, ViewStyle> = {
  default: { paddingTop: 24 },
  'no-surface': { paddingTop: 24, marginLeft: platformMargin },
  card: { ...cardTop, ...cardBottom },
  'card-top': cardTop,
  'card-middle': {},
  'card-bottom': cardBottom,
}

export const segmentLook = (variant: ListVariant): ViewStyle => ({
  ...segments[variant],
  ...(isCard(variant) && { paddingHorizontal: 16 }),
})

const semibold = operatingSystem === 'ios' ? '600' : '700'

export function headingLook(variant: ListVariant): TextStyle {
  const look = { flexGrow: 1, paddingTop: 0 } as const
  if (variant === 'default') return { ...look, fontWeight: '400', paddingBottom: 0 }
  if (isCard(variant)) return { ...look, fontWeight: semibold, paddingBottom: 16 }
  return { ...look, fontWeight: semibold, paddingBottom: 12, paddingRight: platformMargin }
}

/** A card ends this far outside of the box that holds its rows. */
const cardPadding = 16

export function contentLook(variant: ListVariant): ViewStyle {
  if (isCard(variant)) return { marginRight: -cardPadding, paddingRight: cardPadding }
  return { marginLeft: variant === 'default' ? platformMargin : 0, paddingRight: platformMargin }
}

export function iconLook(variant: ListVariant): ViewStyle {
  if (variant === 'default') return { marginLeft: platformMargin, marginRight: -8 }
  return isCard(variant) ? { marginRight: -8, paddingRight: 16 } : { paddingRight: 8 }
}

export const separatorLook = (variant: ListVariant): ViewStyle | undefined =>
  isCard(variant) ? { marginRight: -cardPadding } : undefined
