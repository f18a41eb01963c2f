import { Button, type ButtonProps, platformMargin, ScrollView, Text } from 'brindo'
import { View } from 'react-native'
import { samplePicture } from '../sample_picture'

const forms: ButtonProps[] = [
  {},
  { disabled: true },
  { compact: true },
  { bgColor: 'hsl(280, 50%, 45%)' },
  { secondary: true },
  { secondary: true, disabled: true },
  { secondary: true, compact: true },
  { secondary: true, destroy: true },
  { minor: true },
  { minor: true, secondary: true },
  { minor: true, secondary: true, disabled: true },
  { minor: true, secondary: true, destroy: true },
  { minor: true, secondary: true, compact: true },
  { minor: true, compact: true },
  { plain: true },
  { secondary: true, plain: true },
  { system: true },
  { badge: true },
  { badge: true, avatarUrl: samplePicture },
  { badge: true, disabled: true, avatarUrl: samplePicture },
  { icon: 'general#check' },
  { secondary: true, iconRight: 'general#right-chevron' },
  { minor: true, icon: 'heart', iconType: 'FontAwesome6' },
]

const describe = ({ bgColor, avatarUrl, ...form }: ButtonProps) =>
  [...Object.keys(form), bgColor && 'bgColor', avatarUrl && 'avatar'].filter(Boolean).join(' ') || 'primary'

export function GalleryButtons() {
  return (
    <ScrollView contentContainerStyle={{ padding: platformMargin, gap: 12 }}>
      {forms.map((form) => (
        <View key={describe(form)} style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
          <Text footnote style={{ width: 150 }}>
            {describe(form)}
          </Text>
          <Button {...form} text="Give now" onPress={() => {}} />
        </View>
      ))}
    </ScrollView>
  )
}
