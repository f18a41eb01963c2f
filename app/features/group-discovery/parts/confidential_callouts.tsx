import { Icon, space, Text, useTheme } from 'brindo'
import { type StyleProp, View, type ViewStyle } from 'react-native'

type CalloutProps = { style?: StyleProp<ViewStyle> }

function ConfidentialGroupCallout({ text, style }: CalloutProps & { text: string }) {
  const { iconContrastLow } = useTheme()
  return (
    <View style={[{ flexDirection: 'row', alignItems: 'center', gap: space(2), paddingVertical: space(2) }, style]}>
      <Icon name="general#hide-eye" size={24} style={{ color: iconContrastLow }} />
      <View style={{ flex: 1, gap: space(0.5) }}>
        <Text secondary style={{ fontWeight: '600' }}>
          Members are confidential
        </Text>
        <Text footnote>{text}</Text>
      </View>
    </View>
  )
}

export const GenericConfidentialGroupCallout = (props: CalloutProps) => (
  <ConfidentialGroupCallout
    {...props}
    text="Member info for this group is only accessible to leaders and church staff with admin access, not other members."
  />
)

export const LeaderConfidentialGroupCallout = (props: CalloutProps) => (
  <ConfidentialGroupCallout
    {...props}
    text="As a leader, members are visible to you and church staff with admin access, but are not shown to other members."
  />
)
