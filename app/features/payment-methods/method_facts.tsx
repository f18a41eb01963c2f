import { Button, Heading, Icon, platformMargin, ScrollView, Skeleton, space, Text, useTheme } from 'brindo'
import { date } from 'datetime-fmt'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { DonationsManager, type PaymentMethod, PaymentMethodIcon, USED_BY_RECURRING_DONATION } from '@/features/giving'
import { useWindowDimensions } from '@/platform/device/display'
import { useHeaderHeight } from '@/platform/navigation/header_height'
import { kindLine } from './method_texts'

const dayOf = (instant: string | null | undefined) => (instant ? date(instant, { year: true }) : '')

export function MethodFacts({
  method,
  isInUse,
  onVerify,
}: {
  method: PaymentMethod
  isInUse: boolean
  onVerify: () => void
}) {
  const { surface0 } = useTheme()
  const { brand, last4, created_at, verified_at } = method.attributes
  const paymentType = DonationsManager.getPaymentType(method)
  const isBankAccount = DonationsManager.isBankAccount(method)
  const isVerified = DonationsManager.paymentMethodIsVerified(method)
  const kind = kindLine(method)

  return (
    <ScrollView style={{ backgroundColor: surface0 }}>
      <MethodContainer>
        <PaymentMethodIcon size={80} methodType={paymentType} brand={brand} />
        {kind && (
          <Heading level={2} style={{ textAlign: 'center' }}>
            {kind}
          </Heading>
        )}
        <Text>{`Ending in ...${last4 ?? ''}`}</Text>
        {isBankAccount && <VerificationLine isVerified={isVerified} />}
      </MethodContainer>
      <View style={styles.facts}>
        <Fact title="Added" text={dayOf(created_at)} />
        {isInUse && <Fact title="Status" text={USED_BY_RECURRING_DONATION} />}
        {isBankAccount && (
          <Fact
            title="Verification Status"
            text={
              isVerified
                ? `Verified ${dayOf(verified_at)}`
                : 'You must verify ownership of this bank account before it can be used.'
            }
          />
        )}
        {isBankAccount && !isVerified && (
          <Button secondary text="Verify account" adjustsFontSizeToFit onPress={onVerify} style={styles.verify} />
        )}
      </View>
    </ScrollView>
  )
}

function MethodContainer({ children }: { children: ReactNode }) {
  const { borderContrastLow } = useTheme()
  const minHeight = (useWindowDimensions().height - useHeaderHeight()) / 2
  return <View style={[styles.top, { minHeight, borderColor: borderContrastLow }]}>{children}</View>
}

function VerificationLine({ isVerified }: { isVerified: boolean }) {
  const { textSuccess, textError } = useTheme()
  const color = isVerified ? textSuccess : textError
  return (
    <View style={styles.line}>
      <Icon name={isVerified ? 'general#check' : 'general#x'} size={14} style={{ color }} />
      <Text style={[styles.bold, { color }]}>{isVerified ? 'Verified' : 'Unverified'}</Text>
    </View>
  )
}

const Fact = ({ title, text }: { title: string; text: string }) => (
  <View>
    <Heading level={4}>{title}</Heading>
    <Text>{text}</Text>
  </View>
)

export function PaymentMethodDetailSkeleton() {
  const { surface0 } = useTheme()
  return (
    <Skeleton style={{ flex: 1, backgroundColor: surface0 }}>
      <Skeleton.Rect width="100%" height="auto" aspectRatio={1} borderRadius={0} />
      {[1, 2].map((group) => (
        <Skeleton.Column key={group} gap={space(1)} marginTop={space(3)} marginHorizontal={platformMargin}>
          <Skeleton.Rect width="15%" height={14} />
          <Skeleton.Rect width="25%" height={16} />
        </Skeleton.Column>
      ))}
    </Skeleton>
  )
}

const styles = StyleSheet.create({
  top: { alignItems: 'center', justifyContent: 'center', gap: space(1), borderBottomWidth: 1 },
  facts: { gap: space(2), padding: platformMargin },
  line: { flexDirection: 'row', alignItems: 'center', gap: space(1) },
  bold: { fontWeight: '700' },
  verify: { alignSelf: 'center' },
})
