import { Heading, platformMargin, space, Text, useTheme } from 'brindo'
import { type ComponentType, type ReactNode, Suspense } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { DonationsManager } from '@/features/giving'
import { Line, useHeightBelowHeader } from '../giving_layout'
import { MyGivingSkeleton } from '../my_giving_skeleton'

export interface GiftIds {
  personId: string
  donationId: string
}

/** The screen of one gift. It begins anew when its route is given another. */
export const giftScreen = (Gift: ComponentType<GiftIds>) =>
  function GiftScreen({ route }: ScreenProps<'DonationDetail' | 'InKindDonationDetail'>) {
    const { id: personId = '' } = useCurrentPerson()
    const donationId = route.params.donation_id
    return (
      <Suspense key={`${personId} ${donationId}`} fallback={<MyGivingSkeleton />}>
        <Gift personId={personId} donationId={donationId} />
      </Suspense>
    )
  }

export function TopPanel({ children }: { children: ReactNode }) {
  const { borderContrastLow } = useTheme()
  const minHeight = useHeightBelowHeader() / 2
  return <View style={[styles.top, { minHeight, borderColor: borderContrastLow }]}>{children}</View>
}

export const GivenOn = ({ dateText, giver, mark }: { dateText: string; giver: string; mark?: ReactNode }) => (
  <View style={styles.givenOn}>
    <Text tertiary style={{ textAlign: 'center' }}>
      {dateText === DonationsManager.PENDING ? dateText : `Given on ${dateText}`}
    </Text>
    <View style={styles.giver}>
      <Text tertiary>{`by ${giver} `}</Text>
      {mark}
    </View>
  </View>
)

export const LowerPanel = ({ children }: { children: ReactNode }) => <View style={styles.lower}>{children}</View>

interface FactProps {
  heading: string
  /** Follows the heading. */
  mark?: ReactNode
  /** At the right of the heading. */
  action?: ReactNode
  children: ReactNode
}

export const Fact = ({ heading, mark, action, children }: FactProps) => (
  <View style={styles.fact}>
    <Line spread wrapping>
      <Line>
        <Heading level={4} style={styles.heading}>
          {heading}
        </Heading>
        {mark}
      </Line>
      {action}
    </Line>
    {children}
  </View>
)

const styles = StyleSheet.create({
  top: { alignItems: 'center', justifyContent: 'center', gap: space(1), padding: platformMargin, borderBottomWidth: 1 },
  givenOn: { alignItems: 'center' },
  giver: { flexDirection: 'row', alignItems: 'center' },
  lower: { gap: space(3), paddingHorizontal: platformMargin, paddingVertical: space(3) },
  heading: { flexShrink: 1, textTransform: 'none' },
  fact: { gap: space(0.5) },
})
