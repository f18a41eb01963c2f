import { usePreventRemove } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { formattedCurrencyText } from '@/ui-foundation/money_text'
import { processOneTimeDonation, processRecurringDonation } from '../provider/donation_roads'
import { type DonationDetails, isOneTime } from '../rules/donation_bodies'
import type { PaymentOption } from '../service/giving_records'
import { reloadPaymentMethods } from '../service/payment_method_hooks'
import type { GivenDonation } from './form_rules'

/** One gift, from the press to its outcome. Only a failure allows another try. */
export function useDonation() {
  // Two presses can come before one drawing.
  const wasSent = useRef(false)
  const [isProcessing, setIsProcessing] = useState(false)
  const [given, setGiven] = useState<GivenDonation>()

  // Whoever left now would never learn the outcome, and give again.
  usePreventRemove(isProcessing, () => {})

  function give(option: PaymentOption, details: DonationDetails): void {
    if (wasSent.current) return
    wasSent.current = true
    setIsProcessing(true)
    const isOnce = isOneTime(details.selectedDonationFrequency)
    const send = isOnce ? processOneTimeDonation : processRecurringDonation
    send(option, details, ({ error, delayed = false, inProgress }) => {
      if (inProgress) return
      setIsProcessing(false)
      if (error) {
        wasSent.current = false
        // The method may have been removed on another phone.
        reloadPaymentMethods()
        return
      }
      setGiven({
        totalDonationText: formattedCurrencyText(details.totalDonation * 100),
        selectedFundName: details.selectedFund.attributes.name ?? '',
        selectedDonationFrequency: details.selectedDonationFrequency,
        isBankAccount: option.data?.attributes.method_type === 'bank_account',
        donationProcessing: isOnce && delayed,
      })
    })
  }
  return { give, isProcessing, given }
}

export type RunningDonation = ReturnType<typeof useDonation>
