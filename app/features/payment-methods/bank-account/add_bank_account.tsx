import { Heading, Icon, Row, RowGroup, ScrollView, Text, useTheme } from 'brindo'
import { Image } from 'react-native'
import bankImage from '@/assets/giving/bank.png'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { useGivingPerson } from '@/features/giving'
import { operatingSystem } from '@/platform/device/operating_system'
import { formStyles } from '../form_parts'

export function AddBankAccount({ navigation }: ScreenProps<'AddBankAccount'>) {
  const { surface0, iconContrastLow } = useTheme()
  const { meta } = useGivingPerson()
  return (
    <ScrollView style={{ backgroundColor: surface0 }} contentContainerStyle={formStyles.page}>
      <Image source={bankImage} resizeMode="contain" style={formStyles.picture} />
      <Heading level={2} style={formStyles.centred}>
        We need to verify your account information.
      </Heading>
      <Text secondary style={formStyles.centred}>
        Select a verification method to continue.
      </Text>
      <RowGroup>
        {meta['stripe_microdeposits_enabled'] && (
          <Row
            menuItem
            style={{ paddingRight: 0 }}
            title="Manual verification"
            titleStyle={{ fontWeight: '600' }}
            description="Verify using your routing and account numbers. Can take up to 3 business days."
            rightItem={
              operatingSystem === 'ios' && (
                <Icon name="general#right-chevron" size={16} style={{ color: iconContrastLow }} />
              )
            }
            onPress={() => navigation.navigate('ManualVerification')}
          />
        )}
      </RowGroup>
    </ScrollView>
  )
}
