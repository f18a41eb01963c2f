import { Text } from 'brindo'
import { useNavigation } from '@/core-services/app-state/routes'
import type { InKindDonation, InKindDonationHistoryInfo } from '@/features/giving'
import { GivingRow } from '../giving_layout'

export function InKindHistoryListItem({
  info,
  donation,
}: {
  info: InKindDonationHistoryInfo
  donation: InKindDonation
}) {
  const navigation = useNavigation()
  return (
    <GivingRow
      accessibilityLabel="Donation details"
      accessibilityValue={{ text: [info.description, info.fundName, info.dateText].join(', ') }}
      onPress={() => navigation.navigate('InKindDonationDetail', { donation_id: donation.id })}
    >
      <Text>{info.description}</Text>
      <Text tertiary numberOfLines={1}>
        {info.fundName}
      </Text>
      <Text tertiary>{info.dateText}</Text>
    </GivingRow>
  )
}
