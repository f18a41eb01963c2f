/*
 * Takes a fund and a first amount from the route's params, lets the person change the amount, and
 * carries the result on to the DonationSetup screen. Pad copies firstAmount into its own state
 * once, so a changed link takes effect only because Pad's key changes and mounts it anew. The
 * other choices of the form pass through the shared donationsState, which is written before the
 * navigation.
 */
import { useState } from 'react'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { donationsState } from '../donations_state'
import { amountFromLink, reachesMinimum } from '../rules/amounts'
import { minimumDonationAlert } from '../service/giving_alerts'
import { useGivingOrg } from '../service/organization_hooks'
import { DonationInput } from './donation_input'

/** The pad on which the amount is typed. It begins anew with each link to it, and after each gift. */
export function Giving({ route: { name, params = {} } }: ScreenProps<'Giving' | 'GivingTo'>) {
  // The first three make up Pad's key: fund '7' with amount '25' and no resetState joins to
  // '7,25,'. A different value in one of them drops the typed amount.
  const { fund_id, default_amount, resetState, keepsChoices } = params
  useGivingOrg({ refetchOnMount: true })
  return (
    <>
      <SetSystemBarsStyles scenario="light" />
      <Pad
        key={[fund_id, default_amount, resetState].join()}
        firstAmount={amountFromLink(default_amount)}
        fundId={fund_id}
        returnRouteName={name}
        keepsChoices={keepsChoices}
      />
    </>
  )
}

interface PadProps {
  firstAmount: string
  fundId: string | undefined
  returnRouteName: string
  keepsChoices: boolean | undefined
}

function Pad({ firstAmount, keepsChoices, ...forForm }: PadProps) {
  const navigation = useNavigation()
  const [amount, setAmount] = useState(firstAmount)
  // Who only comes back to change the amount finds the rest of the form as it was.
  const [choices] = useState(() => (keepsChoices ? donationsState.formChoices : {}))

  function next() {
    // Ends here for an amount that is too small, before anything is logged, stored or opened.
    if (!reachesMinimum(amount)) return minimumDonationAlert()
    AnalyticsManager.logSelectContent('Giving Next pressed')
    // Without keepsChoices this is an empty object, which clears what an earlier gift left there.
    donationsState.formChoices = choices
    // The amount travels as text with two decimals: '25' becomes '25.00'.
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
