import { Button, type ButtonProps, Heading, Spinner, space, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { BlankState, type BlankStateProps } from '@/ui-foundation/empty-states/blank_state'

export const useCardStyle = () => [styles.card, { backgroundColor: useTheme().surface0 }]

export const GroupDashboardCardHeader = ({ title, headerRight }: { title: string; headerRight?: ReactNode }) => (
  <View style={styles.header}>
    <Heading level={3}>{title}</Heading>
    {headerRight}
  </View>
)

export const GroupDashboardCard = ({ title, children }: { title?: string; children: ReactNode }) => (
  <View style={useCardStyle()}>
    {title ? <GroupDashboardCardHeader title={title} /> : null}
    {children}
  </View>
)

export function GroupDashboardActionButton(props: ButtonProps) {
  const { brand } = useTheme()
  return (
    <View style={styles.action}>
      <Button plain textStyle={{ color: brand }} hitSlop={12} {...props} />
    </View>
  )
}

export const GroupDashboardBlankState = (props: BlankStateProps) => <BlankState solid style={styles.blank} {...props} />

export const GroupDashboardCardLoader = () => (
  <GroupDashboardCard>
    <View style={[styles.blank, { alignItems: 'center' }]}>
      <Spinner size={30} />
    </View>
  </GroupDashboardCard>
)

export const GroupDashboardErrorCard = ({
  title,
  text,
  children,
}: {
  title: string
  text: string
  children: ReactNode
}) => (
  <GroupDashboardCard title={title}>
    <GroupDashboardBlankState iconName="general#exclamation-triangle" message={text}>
      {children}
    </GroupDashboardBlankState>
  </GroupDashboardCard>
)

const styles = StyleSheet.create({
  card: { padding: space(2), borderRadius: 8 },
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: space(1),
  },
  action: { alignItems: 'flex-start', marginTop: space(1) },
  blank: { paddingTop: space(3), paddingBottom: space(3) },
})
