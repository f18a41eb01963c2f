import { useEffect, useEffectEvent, useState } from 'react'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { ReadAhead, reading } from '@/core-services/query-cache/read_ahead'
import { useReadBehind } from '@/core-services/query-cache/reads'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { donationsState, type FormChoices } from '../donations_state'
import { NotReadyForDonations } from '../giving_configured_guard'
import { amountFromLink, reachesMinimum } from '../rules/amounts'
import { useDeepLinkFund, useDonationSchedules, useFeeRates, useFunds } from '../service/form_hooks'
import { useGivingOrg } from '../service/organization_hooks'
import { givingMethods } from '../service/payment_method_hooks'
import { DonationForm } from './donation_form'
import { ThankYouSheet } from './thank_you_modal'
import { useDonation } from './use_donation'

export function DonationSetup({ route: { params = {} } }: ScreenProps<'DonationSetup'>) {
  const navigation = useNavigation()
  const donation = useDonation()
  const org = useGivingOrg()
  // Along with what the form waits for.
  useReadBehind(givingMethods)
  const { fundId, returnRouteName } = params
  const amount = amountFromLink(params.amount)
  const hasAmount = reachesMinimum(amount)
  const padRoute = returnRouteName === 'GivingTo' ? 'GivingTo' : 'Giving'

  // A link may have opened the form, with anything and without a pad below.
  const replaceByPad = (more?: object) =>
    navigation.replace(fundId ? 'GivingTo' : 'Giving', { fund_id: fundId, ...more })
  const needsPad = !hasAmount && !donation.isProcessing && !donation.given
  const replaceAtOnce = useEffectEvent(replaceByPad)
  useEffect(() => {
    if (needsPad) replaceAtOnce()
  }, [needsPad])

  function changeAmount(choices: FormChoices) {
    if (returnRouteName) return navigation.goBack()
    donationsState.formChoices = choices
    replaceByPad({ default_amount: amount, keepsChoices: true })
  }

  // A push that is tapped closes the sheet too, and its screen is to stay.
  const [isDone, setIsDone] = useState(false)
  useOnceInFront(isDone, () => navigation.popTo(padRoute, { resetState: Date.now() }))

  if (!org) return <NotReadyForDonations />
  return (
    <OverlayView isVisible={donation.isProcessing} timed>
      <SetSystemBarsStyles scenario="default" />
      {hasAmount && (
        // Each link begins anew, also over an open form.
        <Loaded key={[amount, fundId, returnRouteName].join()}>
          <ReadAhead hooks={[useFunds, useDonationSchedules, useFeeRates, reading(useDeepLinkFund, fundId)]} />
          <DonationForm
            amount={amount}
            fundId={fundId}
            org={org}
            donation={donation}
            firstChoices={returnRouteName ? donationsState.formChoices : {}}
            onChangeAmount={changeAmount}
          />
        </Loaded>
      )}
      <ThankYouSheet gift={donation.given} onDone={() => setIsDone(true)} />
    </OverlayView>
  )
}
