import { platformMargin, space, Text, useTheme } from 'brindo'
import { TouchableOpacity } from 'react-native'
import { offerContact } from '@/ui-foundation/offer_contact'

export function ContactSupport({ message, email }: { message: string; email: string }) {
  const { text3, brand } = useTheme()
  return (
    <TouchableOpacity
      accessibilityRole="button"
      onPress={() => offerContact(email, 'help with donations')}
      style={{ marginHorizontal: platformMargin, marginVertical: space(3), paddingVertical: space(0.5) }}
    >
      <Text tertiary style={{ color: text3, textAlign: 'center' }}>
        {message}
        {'\n'}
        <Text tertiary style={{ color: brand }}>
          {' Contact us '}
        </Text>
        for help.
      </Text>
    </TouchableOpacity>
  )
}
