import { useEffect, useState } from 'react'
import { useNavigation } from '@/core-services/app-state/routes'
import { useReadBehind } from '@/core-services/query-cache/reads'
import { CoverTheFeeKey, SelectedPaymentMethodIdKey } from '@/core-services/session/person_store_keys'
import { useAsyncStorage } from '@/core-services/stored-values/use_async_storage'
import { operatingSystem } from '@/platform/device/operating_system'
import type { FormChoices } from '../donations_state'
import { coverTheFeeCharge } from '../rules/amounts'
import { inAppPaymentApproved } from '../rules/organization_rules'
import { compileAvailablePaymentMethods, optionToShow, paymentMethodIsAccount } from '../rules/payment_options'
import { useApplePaySupported, useFeeRates, useInAppDonationsEnabled } from '../service/form_hooks'
import type { GivingOrg } from '../service/giving_records'
import { givingMethods } from '../service/payment_method_hooks'

function usePaymentOptions(org: GivingOrg) {
  const navigation = useNavigation()
  const { data: methods, failure, refetch } = useReadBehind(givingMethods)
  const isSupported = useApplePaySupported()
  const isOffered = useInAppDonationsEnabled(org) && operatingSystem === 'ios' && inAppPaymentApproved(org)

  // A method may have been added or verified on a screen above.
  useEffect(() => navigation.addListener('focus', () => refetch({ cancelRefetch: false })), [navigation, refetch])

  const areUnread = !!failure
  if (!(methods || areUnread) || isSupported === undefined) return { areUnread }
  return { areUnread, options: compileAvailablePaymentMethods(methods ?? [], org, { isOffered, isSupported }) }
}

/** What the gift is paid with, and its fee. The component waits for the two stored choices. */
export function usePaymentChoice(org: GivingOrg, cents: number, choices: FormChoices) {
  const [usualId, setUsualId] = useAsyncStorage<string | null>(SelectedPaymentMethodIdKey, null, true)
  const [wantsToCover, setCoverTheFee] = useAsyncStorage(CoverTheFeeKey, false, true)
  const { options, areUnread } = usePaymentOptions(org)
  const feeRates = useFeeRates()
  const [shown, setShown] = useState(choices.goneOption)

  // Who is used to a saved method must not give with another because theirs couldn't be read.
  const known = areUnread ? undefined : options
  const option = known ? optionToShow(known, usualId, shown) : options?.find(({ id }) => id === usualId)
  if (known && option && option.id !== shown?.id) setShown({ id: option.id, offered: known })
  const goneOption = known && !option ? shown : undefined
  useEffect(() => void Object.assign(choices, { goneOption }), [choices, goneOption])

  function choose(id: string): void {
    setUsualId(id)
    setShown({ id, offered: options ?? [] })
  }

  const mayCover = option && paymentMethodIsAccount(option) && org.attributes.allow_fee_coverage
  const fee = mayCover ? coverTheFeeCharge(cents, feeRates, option) : undefined
  const coverTheFee = wantsToCover === true && fee !== undefined
  return {
    options,
    /** The saved methods are missing among the options. */
    areUnread,
    /** Undefined until they are read, unless it is one that needs no reading, and where the one that was shown is gone. */
    option,
    choose,
    feeRates,
    /** Undefined where it can't be covered. */
    fee,
    coverTheFee,
    setCoverTheFee,
    totalCents: coverTheFee ? cents + fee : cents,
  }
}

export type PaymentChoice = ReturnType<typeof usePaymentChoice>
