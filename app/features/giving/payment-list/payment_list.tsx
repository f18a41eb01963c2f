/*
 * Lists what a person can give with, followed through by a tap. press sends the tap one of three
 * ways: an account goes to the caller's onPress, the Apple Pay setup goes to the wallet, and other
 * options go to useAdding, which calls back to open the card sheet or the bank screens. While the
 * methods load or an addition runs, a skeleton stands in for the rows. The card sheet is rendered
 * beside them, so that this switch doesn't unmount it.
 */
import { platformMargin, Skeleton, space, useTheme } from 'brindo'
import { useLayoutEffect } from 'react'
import { LayoutAnimation, StyleSheet } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { OptionListItem } from '@/ui-foundation/lists/option_list_item'
import { Sheet, useSheet } from '@/ui-foundation/modal/sheet'
import { leaveFor } from '@/ui-foundation/modal/unsaved_changes'
import { ApplePayManager } from '../provider/apple_pay_manager'
import { paymentMethodInfo, paymentMethodIsAccount } from '../rules/payment_options'
import { PAYMENT_METHOD_TYPES } from '../service/giving_constants'
import type { PayingOrg, PaymentOption } from '../service/giving_records'
import { AddCreditCard } from './add_credit_card'
import { PaymentOptionIcon } from './payment_method_icons'
import { useAdding } from './use_adding'

interface PaymentListProps {
  /** Undefined while they load. */
  paymentMethods: PaymentOption[] | undefined
  org: PayingOrg
  /**
   * Has a visible effect only without chevrons, since only then do rows act as radio buttons.
   */
  selectedPaymentMethodId?: string | undefined
  /** A tap on something that one can give with. */
  onPress: (id: string) => void
  /** Closes the sheets around the list, which would cover the screen that opens. */
  closeModalHandler?: () => void
  /**
   * Turns the list from a choice into a menu: each row becomes a button, and none is shown as
   * selected.
   */
  chevrons?: boolean
  /** New methods go to the giving service, wherever else the church keeps some. */
  forceGiving?: boolean
}

/**
 * A long name is cut in its middle, so that its beginning and its end stay readable.
 */
const nameOnOneLine = { numberOfLines: 1, ellipsizeMode: 'middle' } as const

/** Saved methods and the ways to add one, which it carries out itself. */
export function PaymentList(props: PaymentListProps) {
  const { paymentMethods, org, selectedPaymentMethodId, chevrons = false, forceGiving = false } = props
  const { legacySurface1 } = useTheme()
  const navigation = useNavigation()
  const cardForm = useSheet()
  // The list only supplies the ways to open the card form and the bank screens. Which of them is
  // used, or the provider's own form, is decided in useAdding.
  const { add, isAdding } = useAdding({ org, forceGiving, openCardForm: cardForm.open, openBankScreens })

  // Runs once, on mounting. configureNext holds for the next layout change alone: views created in
  // it fade in over 200 ms, and those that move ease to their new place.
  useLayoutEffect(() => {
    LayoutAnimation.configureNext({
      duration: 200,
      create: { type: 'linear', property: 'opacity' },
      update: { type: 'easeInEaseOut' },
    })
  }, [])

  // Closing the sheets and navigating are handed to leaveFor as one function, so neither happens
  // unless leaveFor runs it.
  function openBankScreens() {
    const open = () => {
      props.closeModalHandler?.()
      navigation.navigate('AddBankAccount')
    }
    // The editor of a recurring gift closes, and with it goes what was changed there.
    leaveFor(open, { screensStay: true, chatStays: true })
  }
  // Apple Pay's setup must be caught before add, which sends a kind that it has no form for to the
  // provider's linking.
  function press(option: PaymentOption) {
    if (paymentMethodIsAccount(option)) props.onPress(option.id)
    else if (option.type === PAYMENT_METHOD_TYPES.setupApplePay) ApplePayManager.setupApplePay()
    else add(option.type)
  }
  // An option for which paymentMethodInfo finds nothing gets no row at all.
  function row(option: PaymentOption) {
    const info = paymentMethodInfo(org, option)
    if (!info) return null
    // A saved card is a radio button when one chooses, but a row that adds a method stays a plain
    // button, as it can't be the selected one.
    const isChoice = paymentMethodIsAccount(option) && !chevrons
    return (
      <OptionListItem
        key={option.id}
        accessibilityRole={isChoice ? 'radio' : 'button'}
        name={info.name}
        style={{ backgroundColor: legacySurface1 }}
        titleProps={nameOnOneLine}
        icon={<PaymentOptionIcon option={option} />}
        unverified={!info.verified}
        menu={chevrons || info.chevron}
        selected={isChoice && option.id === selectedPaymentMethodId}
        onPress={() => press(option)}
      />
    )
  }

  return (
    <>
      {paymentMethods && !isAdding ? paymentMethods.map(row) : <PaymentListSkeleton />}
      <Sheet of={cardForm}>
        <AddCreditCard close={cardForm.close} />
      </Sheet>
    </>
  )
}

/**
 * The five rows are a fixed number, whatever the count of methods that will replace them.
 */
const PaymentListSkeleton = () => (
  <Skeleton style={styles.skeleton}>
    <Skeleton.Column gap={20}>
      {[1, 2, 3, 4, 5].map((row) => (
        <Skeleton.Row key={row} gap={space(2)} alignItems="center">
          <Skeleton.Rect width={32} height={20} />
          <Skeleton.Rect width={192} height={16} />
        </Skeleton.Row>
      ))}
    </Skeleton.Column>
  </Skeleton>
)

const styles = StyleSheet.create({ skeleton: { marginVertical: space(2), marginHorizontal: platformMargin } })
