import { space, Text } from 'brindo'
import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { StatusIcon } from '@/ui-foundation/status_icon'

interface RsvpStatusProps {
  responseKey: string | null | undefined
  children?: ReactNode
  /** A smaller text, with a smaller mark. */
  textType?: 'secondary' | 'tertiary' | 'footnote' | undefined
  style?: StyleProp<ViewStyle>
}

function markOf(responseKey: RsvpStatusProps['responseKey']) {
  if (responseKey === 'yes') return { type: 'success', name: 'general#check' } as const
  if (responseKey === 'no') return { type: 'error', name: 'general#x' } as const
  return { type: 'warning', name: 'general#question' } as const
}

/** Somebody's answer to an event: its mark, and the words for it. */
export function RsvpStatus({ responseKey, children, textType, style }: RsvpStatusProps) {
  return (
    <View style={[{ flexDirection: 'row', alignItems: 'center', gap: space(textType ? 0.5 : 1) }, style]}>
      <StatusIcon {...markOf(responseKey)} iconSize={textType ? 8 : 10} />
      <Text {...(textType && { [textType]: true })} style={{ flexShrink: 1 }}>
        {children}
      </Text>
    </View>
  )
}
