import { useState } from 'react'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { amountFromLink, reachesMinimum } from '../rules/amounts'
import { minimumDonationAlert } from '../service/giving_alerts'
import { useGivingOrg } from '../service/organization_hooks'
import { DonationInput } from './donation_input'

/** The pad on which the amount is typed. It begins anew with each link to it, and after each gift. */
export function Giving({ route: { name, params = {} } }: ScreenProps<'Giving' | 'GivingTo'>) {
  const { fund_id, default_amount, resetState } = params
  useGivingOrg({ refetchOnMount: true })
  return (
    <>
      <SetSystemBarsStyles scenario="light" />
      <Pad
        key={[fund_id, default_amount, resetState].join()}
        firstAmount={amountFromLink(default_amount)}
        fundId={fund_id}
        returnRouteName={name}
      />
    </>
  )
}

function Pad({
  firstAmount,
  ...forForm
}: {
  firstAmount: string
  fundId: string | undefined
  returnRouteName: string
}) {
  const navigation = useNavigation()
  const [amount, setAmount] = useState(firstAmount)

  function next() {
    if (!reachesMinimum(amount)) return minimumDonationAlert()
    AnalyticsManager.logSelectContent('Giving Next pressed')
    navigation.navigate('DonationSetup', { amount: Number(amount).toFixed(2), ...forForm })
  }
  return (
    <DonationInput
      amount={amount}
      onAmountChanged={setAmount}
      onMyGiving={() => navigation.navigate('MyGiving')}
      onNextHandler={next}
    />
  )
}
