import { platformMargin, space, Text, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { type StyleProp, TouchableOpacity, View, type ViewStyle } from 'react-native'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'

/** Texts to press, at the foot of a page with the usual margin. */
const Actions = ({ children, style }: { children?: ReactNode; style?: StyleProp<ViewStyle> }) => (
  <View style={[{ marginTop: space(3), marginRight: -platformMargin }, style]}>
    {children}
    <ItemSeparator leftPadded={false} />
  </View>
)

interface ActionProps {
  label: string
  destructive?: boolean
  /** What a press has begun is on its way: another one would go unheard. */
  isBusy?: boolean
  onPress: () => unknown
}

function Action({ label, destructive, isBusy = false, onPress }: ActionProps) {
  const { textError } = useTheme()
  return (
    <>
      <ItemSeparator leftPadded={false} />
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityState={{ busy: isBusy }}
        disabled={isBusy}
        style={{ paddingVertical: space(2), opacity: isBusy ? 0.5 : 1 }}
        onPress={() => onPress()}
      >
        <Text style={destructive && { color: textError }}>{label}</Text>
      </TouchableOpacity>
    </>
  )
}

export const GroupActions = Object.assign(Actions, { Action })
