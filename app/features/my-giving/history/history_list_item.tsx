import { Badge, Text, useTheme } from 'brindo'
import { useNavigation } from '@/core-services/app-state/routes'
import { type MonetaryDonationHistoryInfo, PaymentMethodIcon } from '@/features/giving'
import { GivingRow, Line } from '../giving_layout'
import { isNondeductible, paymentSourceText, withSlashes } from './donation_texts'
import { OTHER_GIVER, OtherGiverMark, RECURRING, RecurringMark } from './marks'

interface HistoryListItemProps {
  info: MonetaryDonationHistoryInfo
  nondeductibleGiving?: boolean
}

export function HistoryListItem({ info, nondeductibleGiving = false }: HistoryListItemProps) {
  const { textError } = useTheme()
  const navigation = useNavigation()
  const { donation, failed, refunded } = info
  const { payment_method, payment_brand } = donation.attributes
  const source = nondeductibleGiving && isNondeductible(donation) && paymentSourceText(info.paymentSource)
  // The label hides the row's texts from screen readers.
  const spoken = [
    info.amountText,
    failed && 'Failed',
    refunded && 'Refunded',
    info.fundNames,
    info.dateText,
    info.givenByOther && OTHER_GIVER,
    info.recurring && RECURRING,
    source,
  ]
  return (
    <GivingRow
      accessibilityLabel="Donation details"
      accessibilityValue={{ text: spoken.filter(Boolean).join(', ') }}
      onPress={() => navigation.navigate('DonationDetail', { donation_id: donation.id })}
    >
      <Line wrapping>
        <Text style={failed || refunded ? { color: textError } : undefined}>{info.amountText}</Text>
        {payment_method ? (
          <PaymentMethodIcon type={payment_method} methodType={payment_method} brand={payment_brand} />
        ) : null}
        {failed ? <Badge theme="error">Failed</Badge> : null}
        {refunded && <Badge theme="error">Refunded</Badge>}
      </Line>
      <Text tertiary numberOfLines={1}>
        {info.fundNames}
      </Text>
      <Line>
        <Text tertiary>{withSlashes(info.dateText)}</Text>
        {info.givenByOther && <OtherGiverMark size={18} />}
        {info.recurring && <RecurringMark />}
      </Line>
      {source ? (
        <Text tertiary numberOfLines={1}>
          {source}
        </Text>
      ) : null}
    </GivingRow>
  )
}
