import { type ComponentRef, type ComponentType, useRef, useState } from 'react'
import {
  clearPaymentMethods,
  DonationsManager,
  givingHelper,
  type PaymentMethod,
  paymentsHelpers,
  reloadPaymentMethods,
  useGivingOrg,
  VERIFICATION_METHODS,
} from '@/features/giving'
import { dismissKeyboard, KeyboardAwareScrollView } from '@/platform/gestures/keyboard'
import { Alert } from '@/platform/windows/alert'
import { LoadingModal } from '@/ui-foundation/loading_modal'
import { Modal } from '@/ui-foundation/modal/modal'
import { ModalHeader } from '@/ui-foundation/modal/modal_header'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { formStyles, Success } from '../form_parts'
import { methodTitle } from '../method_texts'
import {
  StripeConnectionsMicrodepositDescriptorCodeView,
  StripeMicroDepositView,
  type VerificationViewProps,
} from './verification_views'

const views: Record<string, ComponentType<VerificationViewProps>> = {
  [VERIFICATION_METHODS.microdeposit]: StripeMicroDepositView,
  [VERIFICATION_METHODS.microdepositAmounts]: StripeMicroDepositView,
  [VERIFICATION_METHODS.descriptorCode]: StripeConnectionsMicrodepositDescriptorCodeView,
}

interface VerificationProps {
  paymentMethod: PaymentMethod
  isShared: boolean
  closeModalHandler: () => void
}

/** The sheet in which the person proves that an account is theirs, by what has arrived on it. */
export function CompleteStripeVerification({ paymentMethod, isShared, closeModalHandler }: VerificationProps) {
  const { data: org } = useGivingOrg()
  const [state, setState] = useState<'busy' | Awaited<ReturnType<typeof givingHelper.verifyPaymentMethod>>>()
  const isRunning = useRef(false)
  const page = useRef<ComponentRef<typeof KeyboardAwareScrollView>>(null)
  const Form = views[paymentMethod.attributes.verification_method ?? '']

  const verify: VerificationViewProps['verify'] = async (attributes, [title, message]) => {
    if (isRunning.current) return
    isRunning.current = true
    dismissKeyboard()
    setState('busy')
    const service = isShared ? paymentsHelpers : givingHelper
    const outcome = await service.verifyPaymentMethod(paymentMethod.id, { data: { attributes } })
    // By whichever way the person goes back, the list must not call the account unverified.
    if (outcome === 'success') clearPaymentMethods()
    else reloadPaymentMethods()
    if (outcome === 'error') Alert.alert(title, message, [{ text: 'OK', onPress: closeModalHandler }])
    isRunning.current = false
    setState(outcome)
  }

  return (
    <Modal.Content>
      <SetSystemBarsStyles scenario="modal" />
      <LoadingModal visible={state === 'busy'} />
      <ModalHeader
        title={methodTitle(paymentMethod)}
        allowFontScaling={false}
        backLabel="Done"
        closeModalHandler={closeModalHandler}
      />
      {state === 'success' ? (
        <Success text="Your verified bank account can now be used for giving." onDone={closeModalHandler} />
      ) : (
        <KeyboardAwareScrollView ref={page} keyboardShouldPersistTaps="handled" contentContainerStyle={formStyles.page}>
          {Form && (
            <Form
              orgInTestMode={DonationsManager.isOrgInTestMode(org)}
              isMismatch={state === 'warning'}
              verify={verify}
              scrollToEnd={() => page.current?.scrollToEnd()}
            />
          )}
        </KeyboardAwareScrollView>
      )}
    </Modal.Content>
  )
}
