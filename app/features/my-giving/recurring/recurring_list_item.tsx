import { Icon, spokenPicture, Text, useTheme } from 'brindo'
import { View } from 'react-native'
import { PaymentOptionIcon } from '@/features/giving'
import { GivingRow, Line } from '../giving_layout'
import type { RecurringDonationInfo } from './recurring_donation_info'

export const RecurringListItem = ({ info, onPress }: { info: RecurringDonationInfo; onPress: () => void }) => (
  <GivingRow accessibilityRole="button" onPress={onPress}>
    <Text>{`${info.amountText} ${info.description}`}</Text>
    <Line spread>
      <Text tertiary numberOfLines={1} style={{ flexShrink: 1 }}>
        {info.fundNames}
      </Text>
      {info.paymentMethod ? <PaymentOptionIcon option={info.paymentMethod} /> : <NoMethodWarning />}
    </Line>
    <Text tertiary>{info.next}</Text>
  </GivingRow>
)

function NoMethodWarning() {
  const { iconContrastHigh } = useTheme()
  return (
    <View testID="warning-icon" {...spokenPicture('No payment method')} style={{ padding: 6 }}>
      <Icon name="general#exclamation-triangle" size={20} style={{ color: iconContrastHigh }} />
    </View>
  )
}
