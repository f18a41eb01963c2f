import { Icon, platformMargin, space, Text, useTheme } from 'brindo'
import { View } from 'react-native'

export const EventHasAlreadyHappened = () => (
  <Text footnote style={{ marginHorizontal: platformMargin }}>
    Event has already happened
  </Text>
)

export function WarningLine({ children }: { children: string }) {
  const { warningForeground } = useTheme()
  return (
    <View style={{ flexDirection: 'row', gap: space(1), marginTop: space(1), marginHorizontal: platformMargin }}>
      <Icon name="general#exclamation-triangle" size={14} style={{ color: warningForeground }} />
      <Text footnote style={{ flex: 1 }}>
        {children}
      </Text>
    </View>
  )
}
