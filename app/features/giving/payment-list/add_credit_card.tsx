import { platformMargin, useTheme } from 'brindo'
import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { openURL } from '@/core-services/app-state/visit_port'
import { PersonStore } from '@/core-services/session/person_store'
import { dismissKeyboard } from '@/platform/gestures/keyboard'
import { CardField } from '@/platform/payments/card_field'
import { payments } from '@/platform/payments/payments'
import { SECURITY_URL } from '@/ui-foundation/app_links'
import { LoadingModal } from '@/ui-foundation/loading_modal'
import { Modal } from '@/ui-foundation/modal/modal'
import { ModalHeader } from '@/ui-foundation/modal/modal_header'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { addStripePaymentMethod, holderName } from '../provider/stripe_helpers'
import { isOrgInTestMode } from '../rules/organization_rules'
import { alertingRequest } from '../service/alerting_request'
import { useGivingOrg } from '../service/organization_hooks'
import { SecurityNote, useNoScreenshots } from './secret_numbers'
import { inGroupsOfFour, TestModeBox, TestText } from './test_mode_box'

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

/** Its errors are our own: the provider's may quote a number, and they go into the log. */
const saveCard = alertingRequest(
  async () => {
    const holder = { name: holderName(), currency: PersonStore.organizationCurrencyCode }
    const answer = await payments.createCardToken(holder).catch(() => undefined)
    if (!answer?.token) throw new Error('createCardToken error')
    const { error } = await addStripePaymentMethod({ token: answer.token.id })
    if (error) throw new Error('addStripePaymentMethod error')
    return true
  },
  'Your card was declined. Please check the payment details and try again.',
  false,
)

interface AddCreditCardProps {
  onCancel: () => void
  /** Comes after a save, however that went. */
  onEnded: (wasSaved: boolean) => void
}

export function AddCreditCard({ onCancel, onEnded }: AddCreditCardProps) {
  const { borderContrastHigh } = useTheme()
  const { data: org } = useGivingOrg({ refetchOnMount: true })
  const [isComplete, setIsComplete] = useState(false)
  const [isSaving, setIsSaving] = useState(false)
  const wasSent = useRef(false)
  useNoScreenshots()

  async function save() {
    if (wasSent.current) return
    wasSent.current = true
    dismissKeyboard()
    setIsSaving(true)
    const wasSaved = await saveCard()
    setIsSaving(false)
    onEnded(wasSaved)
  }

  return (
    <Modal.Content>
      <SetSystemBarsStyles scenario="modal" />
      <LoadingModal visible={isSaving} />
      <ModalHeader
        title={org?.attributes.credit_cards_allowed ? 'Add Debit/Credit Card' : 'Add Debit Card'}
        closeModalHandler={onCancel}
        headerRight={isComplete && <Modal.HeaderDoneButton onPress={save}>Save</Modal.HeaderDoneButton>}
      />
      <ScrollView keyboardDismissMode="on-drag" keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <View style={[styles.box, { borderColor: borderContrastHigh }]}>
          <CardField
            numberPlaceholder="4242 4242 4242 4242"
            cardStyle={cardStyle}
            onCardChange={({ complete }) => setIsComplete(complete)}
            style={styles.field}
          />
        </View>
        <SecurityNote
          text=" Your card information is sent and stored securely."
          onLearnMore={() => openURL(SECURITY_URL)}
        />
        {isOrgInTestMode(org) && <TestCards />}
      </ScrollView>
    </Modal.Content>
  )
}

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
