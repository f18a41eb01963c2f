import { Suspense, useLayoutEffect, useRef, useState } from 'react'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { LogManager } from '@/core-services/monitoring/log_manager'
import {
  clearPaymentMethods,
  type PaymentMethod,
  usePaymentMethod,
  useSharedPaymentsEnabled,
  VERIFICATION_METHODS,
} from '@/features/giving'
import { HeaderIconButton } from '@/ui-foundation/headers/header_icon_button'
import { NavBackButton } from '@/ui-foundation/headers/nav_back_button'
import { Sheet, useSheet } from '@/ui-foundation/modal/sheet'
import { MethodFacts, PaymentMethodDetailSkeleton } from './method_facts'
import { methodTitle } from './method_texts'
import { useRemoval } from './use_removal'
import { CompleteStripeVerification } from './verification/complete_stripe_verification'

type Props = ScreenProps<'PaymentMethodDetail'>

export const PaymentMethodDetail = (props: Props) => (
  <Suspense fallback={<PaymentMethodDetailSkeleton />}>
    <Loaded key={props.route.params.id} {...props} />
  </Suspense>
)

function Loaded({ route: { params }, navigation }: Props) {
  const { data: method, refetch } = usePaymentMethod(params.id)
  const [isRemoved, setIsRemoved] = useState(false)
  // A chat message may have been opened above while the removal ran.
  useOnceInFront(isRemoved || !method, () => {
    clearPaymentMethods()
    if (params.parentScreen) navigation.popTo(params.parentScreen)
    else navigation.goBack()
  })
  return method && <Method method={method} refetch={() => refetch()} onRemoved={() => setIsRemoved(true)} />
}

function Method({ method, refetch, onRemoved }: { method: PaymentMethod; refetch: () => void; onRemoved: () => void }) {
  const navigation = useNavigation()
  const isShared = useSharedPaymentsEnabled()
  const { onTrash, isChecked, isInUse } = useRemoval(method, isShared, onRemoved)
  const verification = useSheet(refetch)
  const title = methodTitle(method)

  // The header is not drawn with the screen.
  const pressTrash = useRef(onTrash)
  pressTrash.current = onTrash
  useLayoutEffect(() => {
    navigation.setOptions({
      title,
      headerLeft: () => <NavBackButton />,
      headerRight: () => (
        <HeaderIconButton
          accessibilityLabel="Delete payment method"
          iconProps={{ name: 'trash' }}
          disabled={!isChecked}
          onPress={() => pressTrash.current()}
        />
      ),
    })
  }, [navigation, title, isChecked])

  function handleAccountVerification() {
    const kind = method.attributes.verification_method
    if (Object.values(VERIFICATION_METHODS).some((known) => known === kind)) verification.open()
    else LogManager.warn('VerifyBankAccount', `Unknown verification_method: ${kind}`)
  }

  return (
    <>
      <MethodFacts method={method} isInUse={isInUse} onVerify={handleAccountVerification} />
      <Sheet of={verification}>
        <CompleteStripeVerification paymentMethod={method} isShared={isShared} close={verification.close} />
      </Sheet>
    </>
  )
}
