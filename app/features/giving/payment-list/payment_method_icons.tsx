/*
 * Chooses the picture for a payment method. The kind of option is looked at first: Apple Pay has
 * its mark, and the options that add a bank or a card have glyphs. What remains is looked up in
 * paymentPicture by method type and brand. PaymentOptionIcon takes these values out of an option,
 * while PaymentMethodIcon also works without one, from the method type and brand alone.
 */
import { Icon, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { SvgDrawing } from '@/platform/drawing/svg_drawing'
import { ApplePayMark } from '@/platform/payments/apple_pay_mark'
import { getPaymentType } from '../rules/payment_options'
import { PAYMENT_METHOD_TYPES } from '../service/giving_constants'
import type { PaymentOption } from '../service/giving_records'
import { paymentPicture } from './payment_pictures'

const { applePay, setupApplePay, addBankAccount, addBankDebitCredit, addDebitCredit } = PAYMENT_METHOD_TYPES

interface PaymentMethodIconProps {
  /**
   * Sets the side of the SVG pictures only. Glyphs stay at 24, and the Apple Pay mark at 32 by 20.
   */
  size?: number
  /** The kind of option, where there is one. */
  type?: string | null | undefined
  methodType?: string | null | undefined
  brand?: string | null | undefined
}

export function PaymentMethodIcon({ size = 32, type, methodType, brand }: PaymentMethodIconProps) {
  const { iconContrastLow } = useTheme()
  const glyph = (name: string) => <Icon name={name} size={24} style={{ color: iconContrastLow }} />

  if (type === applePay || type === setupApplePay) return <ApplePayView />
  if (type === addBankAccount || type === addBankDebitCredit) return glyph('bank')
  if (type === addDebitCredit) return glyph('general#credit-card')
  const svg = paymentPicture(methodType, brand)
  // Happens when both the method type and the brand are missing.
  if (!svg) return null
  return (
    <View style={{ width: size, height: size }}>
      <SvgDrawing svg={svg} />
    </View>
  )
}

export const PaymentOptionIcon = ({ option: { type, data } }: { option: PaymentOption }) => (
  <PaymentMethodIcon type={type} methodType={getPaymentType(data)} brand={data?.attributes.brand} />
)

/**
 * The mark takes no touches itself, so that a tap on it reaches the row around it.
 */
const ApplePayView = () => (
  <View style={styles.mark}>
    <ApplePayMark width={32} height={20} borderRadius={4} />
  </View>
)

const styles = StyleSheet.create({
  mark: { flexDirection: 'row', alignItems: 'center', height: 20, pointerEvents: 'none' },
})
