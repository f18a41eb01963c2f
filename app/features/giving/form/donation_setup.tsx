import { useEffect, useState } from 'react'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { withSuspenseWrapper } from '@/ui-foundation/errors/suspense_wrapper'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { amountFromLink, reachesMinimum } from '../rules/amounts'
import { DonationForm } from './donation_form'
import { ThankYouSheet } from './thank_you_modal'
import { useDonation } from './use_donation'

export const DonationSetup = withSuspenseWrapper(({ route: { params = {} } }: ScreenProps<'DonationSetup'>) => {
  const navigation = useNavigation()
  const donation = useDonation()
  const { fundId } = params
  const amount = amountFromLink(params.amount)
  const hasAmount = reachesMinimum(amount)
  const padRoute = params.returnRouteName === 'GivingTo' ? 'GivingTo' : 'Giving'

  // A link may have opened the form with anything.
  const needsPad = !hasAmount && !donation.isProcessing && !donation.given
  useEffect(() => {
    if (needsPad) navigation.replace(fundId ? 'GivingTo' : 'Giving', fundId ? { fund_id: fundId } : undefined)
  }, [needsPad, fundId, navigation])

  // A push that is tapped closes the sheet too, and its screen is to stay.
  const [isDone, setIsDone] = useState(false)
  useOnceInFront(isDone, () => navigation.popTo(padRoute, { resetState: Date.now() }))

  return (
    <OverlayView isVisible={donation.isProcessing} timed>
      <SetSystemBarsStyles scenario="default" />
      {hasAmount && <DonationForm amount={amount} fundId={fundId} donation={donation} />}
      <ThankYouSheet gift={donation.given} onDone={() => setIsDone(true)} />
    </OverlayView>
  )
})
