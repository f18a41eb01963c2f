import { Button, platformMargin, ScrollView, space, Text } from 'brindo'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useWaiting } from '@/app-shell/hooks/use_waiting'
import { openURL } from '@/core-services/app-state/visit_port'
import { PersonStore } from '@/core-services/session/person_store'
import { inOneSentence } from '@/ui-foundation/in_one_sentence'
import { useArrival } from '@/ui-foundation/use_arrival'
import type { FormChoices } from '../donations_state'
import { DonationDisplay } from '../pad/donation_display'
import { addressOfWebDonation } from '../provider/donation_roads'
import { centsOf } from '../rules/amounts'
import { type DonationDetails, isOneTime } from '../rules/donation_bodies'
import { runningGifts } from '../rules/history_texts'
import { inAppPaymentApproved } from '../rules/organization_rules'
import { paymentMethodIsAccount } from '../rules/payment_options'
import { useDeepLinkFund, useDonationSchedules, useFunds, useInAppDonationsEnabled } from '../service/form_hooks'
import { incompleteAlert } from '../service/giving_alerts'
import type { GivingOrg } from '../service/giving_records'
import { useEarlierGifts } from '../service/unconfirmed_gift'
import { fundChoice, giveLabel } from './form_rules'
import { FrequencyGroup } from './frequency_group'
import { FundGroup } from './fund_group'
import { PaymentGroup } from './payment_group'
import type { RunningDonation } from './use_donation'
import { useFrequency } from './use_frequency'
import { usePaymentChoice } from './use_payment_choice'

interface DonationFormProps {
  amount: string
  /** The id or slug that a link has named. */
  fundId: string | undefined
  org: GivingOrg
  donation: RunningDonation
  firstChoices: FormChoices
  onChangeAmount: (choices: FormChoices) => void
}

/** All that is shown is worked out while it is drawn, and a press sends just that. */
export function DonationForm({ amount, fundId, org, donation, firstChoices, onChangeAmount }: DonationFormProps) {
  const [choices] = useState(firstChoices)
  const payment = usePaymentChoice(org, centsOf(amount), choices)
  // Only now can the button below give: a second tap on the pad's "Next", which stood there, must not.
  useArrival(!!payment.options)
  const frequency = useFrequency(choices)
  const schedules = useDonationSchedules()
  const { availableFunds, firstFund } = fundChoice(useFunds(), useDeepLinkFund(fundId), fundId)
  const isInApp = useInAppDonationsEnabled(org)
  const { waitFor } = useWaiting()
  const [chosenFund, setFund] = useState(choices.fund)
  useEffect(() => void Object.assign(choices, { fund: chosenFund }), [choices, chosenFund])
  const isOnce = isOneTime(frequency.frequency)
  const earlierGifts = useEarlierGifts(isOnce)

  // Once: the gift must not turn to another fund when the church closes one, or puts one first.
  if (!chosenFund && firstFund) setFund(firstFund)
  const fund = availableFunds.find(({ id }) => id === chosenFund?.id)
  const { option, totalCents } = payment
  const label = giveLabel(totalCents, frequency.frequency, isInApp)
  const running = fund && earlierGifts && !isOnce && !donation.given ? runningGifts(earlierGifts, fund) : []

  function handleGiveOnPress() {
    if (!option) return
    if (!fund) return incompleteAlert('Please select a fund and try again.')
    const startDate = frequency.startDateNow()
    if (!isOnce && !startDate) return incompleteAlert('Please select a start date and try again.')
    const details: DonationDetails = {
      selectedDonationFrequency: frequency.frequency,
      selectedFrequencyDate: frequency.day,
      selectedStartDate: startDate,
      selectedPaymentMethodId: option.id,
      selectedFund: fund,
      totalDonation: totalCents / 100,
      inputAmount: amount,
      coverTheFee: payment.coverTheFee,
      orgName: PersonStore.churchName ?? '',
      organizationCountryCode: PersonStore.organizationCountryCode,
      organizationCurrencyCode: PersonStore.organizationCurrencyCode,
      inAppPaymentApproved: inAppPaymentApproved(org),
    }
    if (isInApp) donation.give({ option, details })
    else {
      waitFor(
        () => addressOfWebDonation(details),
        (address) => openURL(address, { forceOpenInBrowser: true }),
      )
    }
  }

  return (
    <>
      <ScrollView contentContainerStyle={styles.sections}>
        <DonationDisplay amount={amount} onPress={() => onChangeAmount(choices)} />
        <FundGroup availableFunds={availableFunds} selectedFund={fund} onSelectFund={setFund} />
        <FrequencyGroup {...frequency} schedules={schedules} />
        <PaymentGroup {...payment} org={org} />
      </ScrollView>
      {running.length > 0 && (
        <Text footnote style={styles.remark}>{`This comes on top of ${inOneSentence(running)}.`}</Text>
      )}
      <View style={styles.give}>
        <Button
          text={label}
          accessibilityLabel={label}
          adjustsFontSizeToFit
          secondary={!inAppPaymentApproved(org)}
          disabled={availableFunds.length === 0 || !paymentMethodIsAccount(option) || !!donation.given}
          onPress={handleGiveOnPress}
        />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  sections: { gap: space(2), paddingHorizontal: platformMargin, paddingBottom: space(2) },
  remark: { textAlign: 'center', paddingHorizontal: platformMargin, paddingTop: space(1) },
  give: { alignItems: 'center', paddingHorizontal: platformMargin, paddingVertical: space(2) },
})
