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

function Action({ label, destructive, onPress }: { label: string; destructive?: boolean; onPress: () => unknown }) {
  const { textError } = useTheme()
  return (
    <>
      <ItemSeparator leftPadded={false} />
      <TouchableOpacity accessibilityRole="button" style={{ paddingVertical: space(2) }} onPress={() => onPress()}>
        <Text style={destructive && { color: textError }}>{label}</Text>
      </TouchableOpacity>
    </>
  )
}

export const GroupActions = Object.assign(Actions, { Action })
