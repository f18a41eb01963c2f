import { Button, Heading, space, Text, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { useAcceptanceOfAll, usePlanAnswer } from '../answers'
import { formatSplitTeamTime } from '../plan_records'
import { showPlanDetails, signUp } from '../schedule_actions'
import { planDatesOf, positionLabel, type Schedule, type SignupSummary, splitTimesOf } from '../schedule_records'
import { askToConfirm } from '../screen_parts'
import { usePendo } from '../use_pendo'
import { MarkedLine, SectionHeader } from './row_parts'
import type { SchedulesOfPlan } from './schedule_rows'

export function NewRequestsHeader({ schedules }: { schedules: Schedule[] }) {
  const { track } = usePendo()
  const { isSending, acceptAll } = useAcceptanceOfAll()
  const askToAcceptAll = () =>
    askToConfirm('Accept all requests?', 'This will accept all pending requests for all plans.', () => {
      track('Accept all scheduling requests')
      acceptAll(schedules)
    })
  return (
    <SectionHeader title="New Requests">
      {schedules.length > 0 && (
        <Button minor secondary text="Accept all" disabled={isSending} onPress={askToAcceptAll} />
      )}
    </SectionHeader>
  )
}

export function ScheduleRequestCard({ schedules }: { schedules: SchedulesOfPlan }) {
  const navigation = useNavigation()
  const { brand } = useTheme()
  const { track } = usePendo()
  const [first] = schedules
  const { isSending, send } = usePlanAnswer(first.plan_id)
  const open = () => showPlanDetails(schedules, navigation)
  const showMore = () => {
    track('More...')
    open()
  }
  const accept = () =>
    askToConfirm('Accept plan requests?', 'This will accept all pending requests for this plan.', () => {
      track('Accept')
      send({ schedules })
    })
  const buttons = (
    <>
      <Button plain text="More..." textStyle={{ color: brand, fontWeight: 'bold' }} onPress={showMore} />
      <Button compact text={isSending ? 'Sending...' : 'Accept'} disabled={isSending} onPress={accept} />
    </>
  )
  return (
    <RequestCard title={planDatesOf(first)} serviceTypeName={first.service_type_name} buttons={buttons} onPress={open}>
      {schedules.map((schedule) => (
        <PendingSchedule key={schedule.id} schedule={schedule} />
      ))}
    </RequestCard>
  )
}

function PendingSchedule({ schedule }: { schedule: Schedule }) {
  const zone = schedule.organization_time_zone
  const times = new Set(splitTimesOf(schedule).map(({ starts_at }) => formatSplitTeamTime(starts_at, zone)))
  return <MarkedLine mark="pending" text={positionLabel(schedule)} footnote={[...times].join(', ')} />
}

export function SignupCard({ signup: { id, display_name, service_type_name } }: { signup: SignupSummary }) {
  const navigation = useNavigation()
  const open = () => signUp(navigation, id)
  const button = <Button compact text="Sign up" onPress={open} />
  return (
    <RequestCard title={display_name} serviceTypeName={service_type_name} buttons={button} onPress={open}>
      <Text secondary>Signups available</Text>
    </RequestCard>
  )
}

interface RequestCardProps {
  title: string
  serviceTypeName: string | null
  buttons: ReactNode
  onPress: () => void
  children: ReactNode
}

function RequestCard({ title, serviceTypeName, buttons, onPress, children }: RequestCardProps) {
  const { surface2, surface3, brand } = useTheme()
  return (
    <TouchableOpacity accessible={false} style={[styles.card, { backgroundColor: surface2 }]} onPress={onPress}>
      <View style={styles.body}>
        <Heading level={3} style={{ color: brand }}>
          {title}
        </Heading>
        <Text secondary>{serviceTypeName}</Text>
        {children}
      </View>
      <View style={[styles.footer, { backgroundColor: surface3 }]}>{buttons}</View>
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  card: { marginTop: space(2), borderRadius: 4, overflow: 'hidden' },
  body: { padding: space(2) },
  footer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: space(2),
    paddingHorizontal: space(2),
    paddingVertical: space(1),
  },
})
