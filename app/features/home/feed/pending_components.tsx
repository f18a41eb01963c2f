// One card for each kind of thing that waits for an answer.
import { Icon, space, Text, useTheme } from 'brindo'
import type { ComponentType } from 'react'
import { StyleSheet, View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { scheduleStyles, showPlanDetails, signUp } from '@/features/scheduling'
import {
  type FeedPendingItem,
  type FeedSchedule,
  type GroupEventItem,
  listOf,
  PENDING_GROUPS_EVENT_TYPE,
  planOf,
  SCHEDULE_REQUEST_TYPE,
  type ScheduleRequestItem,
  SIGNUP_SHEET_TYPE,
  type SignupSheetItem,
} from './feed_records'
import { datesHeading, eventHeading, requestHeading, splitTeamTimes } from './feed_texts'
import { ScheduleCardDescription as Description, ScheduleCard } from './schedule_card'
import { useAcceptPlan } from './use_accept_requests'

interface CardProps<Item> {
  item: Item
  compact?: boolean | undefined
}

const PENDING_COMPONENTS = new Map<string, unknown>([
  [SCHEDULE_REQUEST_TYPE, ScheduleRequest],
  [SIGNUP_SHEET_TYPE, SignupSheet],
  [PENDING_GROUPS_EVENT_TYPE, PendingGroupsEvent],
]) as Map<string, ComponentType<CardProps<FeedPendingItem>>>

export function PendingItem(props: CardProps<FeedPendingItem>) {
  const Card = PENDING_COMPONENTS.get(props.item.type)
  return Card ? <Card {...props} /> : null
}

function ScheduleRequest({ item, compact }: CardProps<ScheduleRequestItem>) {
  const navigation = useNavigation()
  const { isSending, acceptPlan } = useAcceptPlan(item)
  const heading = requestHeading(item)
  return (
    <ScheduleCard
      heading={heading}
      compact={compact}
      buttonLabel={isSending ? 'Sending...' : 'Accept'}
      isBusy={isSending}
      onPress={acceptPlan}
      onPressSecondary={() => showPlanDetails([planOf(item)], navigation)}
      secondaryButtonProps={{ accessibilityLabel: `Show plan details for ${heading} `, accessibilityRole: 'link' }}
    >
      <Description>{item.service_type_name}</Description>
      {listOf(item.schedules).map((schedule) => (
        <PendingSchedule key={schedule.id} schedule={schedule} />
      ))}
    </ScheduleCard>
  )
}

const PendingSchedule = ({ schedule }: { schedule: FeedSchedule }) => (
  <View style={styles.line}>
    <Icon name="general#question-circle" style={scheduleStyles.pendingIcon} />
    <View style={styles.words}>
      <Description>{schedule.display_name}</Description>
      {splitTeamTimes(schedule).map((time) => (
        <Description key={time}>{time}</Description>
      ))}
    </View>
  </View>
)

function SignupSheet({ item, compact }: CardProps<SignupSheetItem>) {
  const navigation = useNavigation()
  const { brand, text3 } = useTheme()
  return (
    <ScheduleCard
      heading={datesHeading(item)}
      headingRight={item.new_signups_available ? <Text style={{ color: brand }}>New</Text> : null}
      compact={compact}
      buttonLabel="Sign up"
      onPress={() => signUp(navigation, item.id)}
    >
      <Description>{item.service_type_name}</Description>
      <View style={[styles.line, { gap: space(0.5) }]}>
        <Icon name="general#pencil" size={10} style={{ color: text3 }} />
        <Description tertiary style={{ color: text3 }}>
          Signups available
        </Description>
      </View>
    </ScheduleCard>
  )
}

function PendingGroupsEvent({ item, compact }: CardProps<GroupEventItem>) {
  const navigation = useNavigation()
  const open = () => navigation.navigate('MyGroupEventDetail', { group_id: item.group_slug, event_id: item.id })
  return (
    <ScheduleCard heading={eventHeading(item)} compact={compact} buttonLabel="RSVP" onPress={open}>
      <Description>{item.group_name}</Description>
      <Description>{item.name}</Description>
    </ScheduleCard>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  words: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: space(0.5) },
})
