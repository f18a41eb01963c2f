/*
 * Each button runs one way of paying or of saving a means of payment, and its result comes back as
 * a line of text. The functions above the component talk to payments and turn both success and
 * refusal into such a line; trial() puts it into the state that the page shows. They rely on
 * payments.initialize, which the component calls when it mounts. A card field, an edge swipe and
 * an embedded web page are there to try beside them.
 */
import { Button, Heading, platformMargin, space, Text, useTheme } from 'brindo'
import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { clientSecretOf } from 'service-contract'
import { merchantIdentifier } from '@/core-services/app-state/settings'
import { EdgeSwipe } from '@/platform/gestures/edge_swipe'
import { ApplePayMark } from '@/platform/payments/apple_pay_mark'
import { CardField } from '@/platform/payments/card_field'
import { payments } from '@/platform/payments/payments'
import type { Outcome, PaymentError, SetupIntent } from '@/platform/payments/payments_types'
import { openAuthSession } from '@/platform/web-view/in_app_browser'
import { WebView } from '@/platform/web-view/web_view'

/**
 * The same holder is sent with the card, the bank account, the payment sheet and the bank link.
 */
const name = 'Ann Smith'
/**
 * slice(2) drops the "0." of the random number, so 0.4821 gives "4821". Each call makes a new
 * secret, which keeps one trial apart from the next.
 */
const newSecret = () => clientSecretOf('seti_sample', String(Math.random()).slice(2))

const refusalText = ({ code, message }: PaymentError) => `${code}: ${message}`
/**
 * The error is looked at first, and the token is read only when there is none.
 */
const tokenText = ({ token, error }: Outcome<{ token: { id: string } }>) => (error ? refusalText(error) : token.id)
/**
 * A missing next action becomes an empty string in join, so an intent without one reads "id status
 * " with a space at the end.
 */
const intentText = ({ setupIntent, error }: Outcome<{ setupIntent: SetupIntent }>) =>
  error ? refusalText(error) : [setupIntent.id, setupIntent.status, setupIntent.nextAction?.type].join(' ')

/**
 * No card number passes through here, since it is typed into CardField. That is why the button for
 * this trial appears only once the field reports a complete card.
 */
const cardToken = async () => tokenText(await payments.createCardToken({ name, currency: 'USD' }))

/**
 * Only the routing number varies, so the two bank buttons differ in nothing but "110000000" and
 * "11000000x".
 */
const bankToken = async (routingNumber: string) =>
  tokenText(
    await payments.createBankToken({
      accountHolderName: name,
      accountHolderType: 'Individual',
      routingNumber,
      accountNumber: '000123456789',
      country: 'US',
      currency: 'USD',
    }),
  )

async function paymentSheet() {
  // Kept in a variable because the intent is looked up by the same secret after the sheet has
  // closed.
  const secret = newSecret()
  // The sheet has to be prepared before it is presented. It never asks for name and email, so
  // attachDefaultsToPaymentMethod is what carries the two defaults over to the payment method.
  await payments.initPaymentSheet({
    setupIntentClientSecret: secret,
    customerId: 'cus_sample',
    returnURL: 'kirkway://stripe-redirect',
    merchantDisplayName: 'Kirkway',
    allowsDelayedPaymentMethods: true,
    defaultBillingDetails: { name, email: 'ann@example.com' },
    billingDetailsCollectionConfiguration: {
      name: 'never',
      email: 'never',
      phone: 'automatic',
      address: 'automatic',
      attachDefaultsToPaymentMethod: true,
    },
  })
  // Only an error is taken from the sheet; the state of the intent is fetched separately
  // afterwards.
  const { error } = await payments.presentPaymentSheet()
  return error ? refusalText(error) : intentText(await payments.retrieveSetupIntent(secret))
}

async function linkBank() {
  const secret = newSecret()
  const collected = await payments.collectBankAccount(secret, name)
  // A refusal while collecting goes straight to intentText, which prints its error. The account is
  // confirmed only if collecting worked, and with the secret it was collected for.
  return intentText(collected.error ? collected : await payments.confirmBankAccount(secret))
}

async function applePay() {
  // In the summary of Apple Pay the last line is the total, named after the payee. The two equal
  // amounts therefore mean one gift of 26.06 and its total, not 52.12.
  const { paymentMethod, error } = await payments.createApplePayMethod({
    cartItems: ['General', 'Grace Church (via Kirkway)'].map((label) => ({ label, amount: '26.06' })),
    merchantCountryCode: 'US',
    currencyCode: 'USD',
  })
  return error ? refusalText(error) : paymentMethod.id
}

/** What giving needs of the phone, to try by hand: every answer shows at the top. */
export function SamplePayments() {
  const { surface0, borderContrastLow } = useTheme()
  const [answer, setAnswer] = useState('nothing yet')
  const [isCardComplete, setIsCardComplete] = useState(false)
  // The empty list of dependencies makes this run once for each mount. The trials pass no keys of
  // their own, so it must come before them.
  useEffect(() => {
    payments.initialize({ publishableKey: 'pk_test_sample', accountId: 'acct_sample', merchantIdentifier })
  }, [])

  // run resolves to text for a refusal too, so a declined card shows up as an answer like any
  // other.
  const trial = (text: string, run: () => Promise<string>) => (
    <Button minor text={text} onPress={() => run().then(setAnswer)} />
  )
  // Gets the address of a window that the web page wants to open. The answer is set when the
  // session has ended, whatever its result, which is not read here.
  const signInOutside = async (address: string) => {
    await openAuthSession(address, 'kirkway://payments/oauth-noredirect')
    setAnswer('back from the window')
  }

  return (
    <EdgeSwipe isEnabled onSwipe={({ startX, distance }) => setAnswer(`swiped ${distance} from ${startX}`)}>
      <ScrollView style={{ backgroundColor: surface0 }} contentContainerStyle={styles.page}>
        <Heading level={2}>Payments</Heading>
        <Text role="status">Last answer: {answer}</Text>
        <CardField
          onCardChange={({ complete }) => setIsCardComplete(complete)}
          numberPlaceholder="4242 4242 4242 4242"
          cardStyle={{ backgroundColor: '#FFFFFF', textColor: '#000000', placeholderColor: '#AAAAAA' }}
          style={[styles.card, { borderColor: borderContrastLow }]}
        />
        <View style={styles.choices}>
          {isCardComplete && trial('Card token', cardToken)}
          {trial('Bank token', () => bankToken('110000000'))}
          {trial('Bad routing number', () => bankToken('11000000x'))}
          {trial('Payment sheet', paymentSheet)}
          {trial('Link a bank', linkBank)}
          {trial('Apple Pay', applePay)}
          <ApplePayMark width={32} height={20} borderRadius={4} />
        </View>
        <Text footnote>The card 4000 0000 0000 0002 is declined. Swipe from the left edge, also over the page.</Text>
        <View style={styles.webPage}>
          <WebView
            address={`http://grace.kirkway.localhost:${globalThis.location?.port}/`}
            title="A church's page"
            userAgent="Kirkway sample"
            onOpenWindow={signInOutside}
          />
        </View>
      </ScrollView>
    </EdgeSwipe>
  )
}

/**
 * The negative margin of webPage cancels the padding of the page, so the web page reaches the edge
 * of the screen and a swipe from the edge can start over it.
 */
const styles = StyleSheet.create({
  page: { padding: platformMargin, gap: space(1) },
  card: { height: 50, borderWidth: 1, borderRadius: 8 },
  choices: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space(1) },
  webPage: { height: 240, marginHorizontal: -platformMargin },
})
