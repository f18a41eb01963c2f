import { usePreventRemove } from '@react-navigation/native'
import { useState } from 'react'
import { useIsShown } from '@/app-shell/hooks/use_waiting'
import { inSession } from '@/core-services/app-state/late_answers'
import { useWrite } from '@/core-services/query-cache/writes'
import { Alert } from '@/platform/windows/alert'
import { formattedCurrencyText } from '@/ui-foundation/money_text'
import { ApplePayError } from '../provider/apple_pay_manager'
import { processDonation } from '../provider/donation_roads'
import { type DonationDetails, isOneTime } from '../rules/donation_bodies'
import { isBankAccount } from '../rules/payment_options'
import { forgetGiftLists } from '../service/donation_requests'
import { reloadChoices } from '../service/form_hooks'
import { donationErrorAlert } from '../service/giving_alerts'
import type { PaymentOption } from '../service/giving_records'
import { forgetGift, questionBefore } from '../service/unconfirmed_gift'
import { type GivenDonation, thankYouTexts } from './form_rules'

interface Gift {
  option: PaymentOption
  details: DonationDetails
  /** The person has been asked about the one before it. */
  isConfirmed?: boolean
}

/** Nothing was given yet. Its message is a question. */
class GiveAgainError extends Error {
  readonly gift: Gift

  constructor(question: string, gift: Gift) {
    super(question)
    this.gift = gift
  }
}

async function give(gift: Gift): Promise<GivenDonation> {
  const { option, details, isConfirmed } = gift
  const question = !isConfirmed && (await questionBefore(details))
  if (question) throw new GiveAgainError(question, gift)
  const outcome = await processDonation(option, details)
  return {
    totalDonationText: formattedCurrencyText(details.totalDonation * 100),
    selectedFundName: details.selectedFund.attributes.name ?? '',
    selectedDonationFrequency: details.selectedDonationFrequency,
    isBankAccount: isBankAccount(option.data),
    donationProcessing: outcome === 'delayed' && isOneTime(details.selectedDonationFrequency),
    thanksWereRead: () => void forgetGift(details),
  }
}

/** A link has closed the form while the question was open: no sheet will say it. */
function tellOfGift(gift: GivenDonation): void {
  const { title, text } = thankYouTexts(gift, false)
  Alert.alert(title, text, [{ text: 'OK', onPress: gift.thanksWereRead }])
}

/** One gift, from the press to its outcome. Only a failure allows another try. */
export function useDonation() {
  const [given, setGiven] = useState<GivenDonation>()
  const isShown = useIsShown()
  const giving = useWrite(
    {
      name: 'give',
      async send(gift: Gift) {
        const outcome = await inSession(() => give(gift))
        if (!isShown.current) tellOfGift(outcome)
        return outcome
      },
      ifLost: { say: "We couldn't confirm your donation. Please check My Giving before you try again." },
      failure(error) {
        if (error instanceof GiveAgainError) askToGive(error)
        else if (error instanceof ApplePayError) Alert.alert(error.title, error.message)
        else donationErrorAlert(error)
        return undefined
      },
      thenRead() {
        forgetGiftLists()
        reloadChoices()
      },
    },
    setGiven,
  )
  const isProcessing = giving.isSending && !given

  // Whoever left now would never learn the outcome, and give again.
  usePreventRemove(isProcessing, () => {})

  function start(gift: Gift): void {
    if (!given) giving.send(gift)
  }
  function askToGive({ message, gift }: GiveAgainError): void {
    Alert.alert('Give again?', message, [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Give again', onPress: () => start({ ...gift, isConfirmed: true }) },
    ])
  }
  return { give: start, isProcessing, given }
}

export type RunningDonation = ReturnType<typeof useDonation>
