/*
 * Shows the form for a new card and saves the card as a payment method. CardField reports what is
 * typed into the card state, which drives the guard for unsaved changes, the Save button and the
 * data for the request. Save goes through useWrite with the addition made by typedMethodAddition,
 * whose createToken asks the payment provider for a token. The sheet's close is handed to the
 * write and is also called when the write reports a failure.
 */
import { platformMargin, ScrollView, useTheme } from 'brindo'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { openURL } from '@/core-services/app-state/visit_port'
import { useWrite } from '@/core-services/query-cache/writes'
import { PersonStore } from '@/core-services/session/person_store'
import { CardField } from '@/platform/payments/card_field'
import { payments } from '@/platform/payments/payments'
import { SECURITY_URL } from '@/ui-foundation/app_links'
import { Modal } from '@/ui-foundation/modal/modal'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { holderName, typedMethodAddition } from '../provider/stripe_helpers'
import { isOrgInTestMode } from '../rules/organization_rules'
import { useGivingOrg } from '../service/organization_hooks'
import { SecurityNote, useNoScreenshots } from './secret_numbers'
import { inGroupsOfFour, TestModeBox, TestText } from './test_mode_box'

/**
 * Label and number of each card listed in the test box. They appear only when isOrgInTestMode says
 * so for the organization.
 */
const testCards = {
  Visa: '4242424242424242',
  'Visa (debit)': '4000056655665556',
  Mastercard: '5555555555554444',
  'Mastercard (debit)': '5200828282828210',
  'American Express': '378282246310005',
  Discover: '6011111111111117',
}

/** The provider's field is light in both themes. */
const cardStyle = { backgroundColor: '#FFFFFF', textColor: '#000000', placeholderColor: '#AAAAAA' }

/**
 * createToken is a function, so the holder's name and the currency are read when the token is
 * asked for, not when the form opens. The postal code is the one given to this call.
 */
const cardAddition = (postalCode: string) =>
  typedMethodAddition({
    createToken: () =>
      payments.createCardToken({ name: holderName(), currency: PersonStore.organizationCurrencyCode, postalCode }),
    refused: 'Your card was declined. Please check the payment details and try again.',
    failed: 'We couldn’t add your card. Please try again.',
  })

/** The content of a sheet. Only an unknown end leaves it open: else the card's details are not kept. */
export function AddCreditCard({ close }: { close: () => unknown }) {
  const { borderContrastHigh } = useTheme()
  // While this is undefined the title reads 'Add Debit Card': credit is named only once the
  // organization's record allows it.
  const org = useGivingOrg({ refetchOnMount: true })
  // Each report from CardField replaces the whole object. isBegun turns on the guard for unsaved
  // changes, and complete brings up the Save button, so nothing can be saved from there before the
  // field calls the card complete.
  const [card, setCard] = useState({ isBegun: false, complete: false, last4: '', postalCode: '' })
  useUnsavedChanges(card.isBegun)
  useNoScreenshots()
  // Made again in each render, so that the token request carries the postal code as last typed.
  const addition = cardAddition(card.postalCode)
  const saving = useWrite(
    {
      ...addition,
      // Has to stand after the spread, as it replaces the addition's own failure. It closes the
      // sheet first and then returns what the original makes of the error, so the message for the
      // person isn't lost.
      failure(error) {
        close()
        return addition.failure(error)
      },
    },
    close,
  )
  // Only the last four digits go along. The token request names no card number either: its
  // arguments are name, currency and postal code.
  const save = () => saving.send({ last4: card.last4 })

  return (
    <Modal.Content>
      <SetSystemBarsStyles scenario="modal" />
      <SendingForm of={saving}>
        <Modal.Header
          title={org?.attributes.credit_cards_allowed ? 'Add Debit/Credit Card' : 'Add Debit Card'}
          headerRight={card.complete && <Modal.HeaderDoneButton onPress={save}>Save</Modal.HeaderDoneButton>}
        />
        <ScrollView keyboardDismissMode="on-drag" contentContainerStyle={styles.page}>
          <View style={[styles.box, { borderColor: borderContrastHigh }]}>
            <CardField
              numberPlaceholder="4242 4242 4242 4242"
              cardStyle={cardStyle}
              onCardChange={setCard}
              style={styles.field}
            />
          </View>
          <SecurityNote
            text=" Your card information is sent and stored securely."
            onLearnMore={() => openURL(SECURITY_URL)}
          />
          {isOrgInTestMode(org) && <TestCards />}
        </ScrollView>
      </SendingForm>
    </Modal.Content>
  )
}

/**
 * The texts in a card's row serve as React keys too, so the four of them must differ from one
 * another.
 */
const TestCards = () => (
  <TestModeBox>
    <TestText tertiary>Use any of the Stripe test card numbers below to create a successful payment method</TestText>
    {Object.entries(testCards).map(([label, number]) => (
      <View key={label}>
        <TestText isHeading numberOfLines={1}>
          {label}
        </TestText>
        <View style={styles.testCard}>
          {[inGroupsOfFour(number), '01/27', '222', '92009'].map((value) => (
            <TestText key={value} tertiary>
              {value}
            </TestText>
          ))}
        </View>
      </View>
    ))}
  </TestModeBox>
)

const styles = StyleSheet.create({
  page: { padding: platformMargin },
  box: { borderWidth: 1, borderRadius: 8, overflow: 'hidden' },
  field: { width: '100%', height: 50 },
  testCard: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
})
