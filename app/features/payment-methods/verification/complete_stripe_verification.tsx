import { type ComponentRef, type ComponentType, useRef, useState } from 'react'
import { useWrite } from '@/core-services/query-cache/writes'
import { statusOf } from '@/core-services/requests/request_errors'
import {
  checkPaymentMethodIsVerified,
  DonationsManager,
  type PaymentMethod,
  reloadPaymentMethods,
  useGivingOrg,
  VERIFICATION_METHODS,
  type VerificationProof,
  verifyPaymentMethod,
} from '@/features/giving'
import { KeyboardAwareScrollView } from '@/platform/gestures/keyboard'
import { Alert } from '@/platform/windows/alert'
import { Modal } from '@/ui-foundation/modal/modal'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { formStyles, Success } from '../form_parts'
import { methodTitle } from '../method_texts'
import {
  StripeConnectionsMicrodepositDescriptorCodeView,
  StripeMicroDepositView,
  type VerificationViewProps,
} from './verification_views'

interface Verification {
  Form: ComponentType<VerificationViewProps>
  failure: [title: string, message: string]
}

const byAmounts: Verification = {
  Form: StripeMicroDepositView,
  failure: ['Verification Error', 'There was an error verifying the amounts provided.'],
}

const verifications: Record<string, Verification> = {
  [VERIFICATION_METHODS.microdeposit]: byAmounts,
  [VERIFICATION_METHODS.microdepositAmounts]: byAmounts,
  [VERIFICATION_METHODS.descriptorCode]: {
    Form: StripeConnectionsMicrodepositDescriptorCodeView,
    failure: ['Verification error', 'There was an error verifying your six character code.'],
  },
}

interface VerificationProps {
  paymentMethod: PaymentMethod
  isShared: boolean
  close: () => unknown
}

/** The content of a sheet in which the person proves that an account is theirs, by what has arrived on it. */
export function CompleteStripeVerification({ paymentMethod, isShared, close }: VerificationProps) {
  const { id, attributes } = paymentMethod
  const org = useGivingOrg()
  const [isVerified, setIsVerified] = useState(false)
  const [isMismatch, setIsMismatch] = useState(false)
  const page = useRef<ComponentRef<typeof KeyboardAwareScrollView>>(null)
  const { Form, failure: [title, message] = [''] } = verifications[attributes.verification_method ?? ''] ?? {}

  const verification = useWrite<VerificationProof, true>(
    {
      name: `verify payment method ${id}`,
      async send(proof, isDone) {
        if (!isDone) await verifyPaymentMethod(id, isShared, proof)
        return true
      },
      ifLost: () => async () => (await checkPaymentMethodIsVerified(id, isShared)) || undefined,
      failure(error) {
        const isRefused = statusOf(error) === 422
        setIsMismatch(isRefused)
        if (!isRefused) Alert.alert(title, message, [{ text: 'OK', onPress: close }])
        return undefined
      },
      // By whichever way the person goes back, the list must not call the account unverified.
      thenRead: reloadPaymentMethods,
    },
    () => setIsVerified(true),
  )

  return (
    <Modal.Content>
      <SetSystemBarsStyles scenario="modal" />
      <SendingForm of={verification}>
        <Modal.Header title={methodTitle(paymentMethod)} allowFontScaling={false} backLabel="Done" />
        {isVerified ? (
          <Success text="Your verified bank account can now be used for giving." onDone={close} />
        ) : (
          <KeyboardAwareScrollView ref={page} contentContainerStyle={formStyles.page}>
            {Form && (
              <Form
                orgInTestMode={DonationsManager.isOrgInTestMode(org)}
                isMismatch={isMismatch}
                verify={verification.send}
                scrollToEnd={() => page.current?.scrollToEnd()}
              />
            )}
          </KeyboardAwareScrollView>
        )}
      </SendingForm>
    </Modal.Content>
  )
}
