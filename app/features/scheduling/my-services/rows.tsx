import { Heading, space, Text } from 'brindo'
import { date } from 'datetime-fmt'
import { View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { isAnotherYear } from '@/date-formatting/zoned_time'
import { RequestCard } from '../cards/request_cards'
import { blockedMark, Detail, servingMark, UpcomingRow } from '../cards/upcoming_row'
import { formatSplitTeamTime } from '../plan_records'
import { showPlanDetails } from '../schedule_actions'
import { planDatesOf, positionLabel, type Schedule, splitTimesOf } from '../schedule_records'
import type { BlockoutDateIds } from '../services_api'
import type { SchedulesOfPlan } from './schedule_rows'
import type { ActivityDate } from './timeline'

function positionOf(schedule: Schedule) {
  const { id, organization_time_zone: zone } = schedule
  const times = splitTimesOf(schedule).map(({ starts_at }) => formatSplitTeamTime(starts_at, zone))
  return { id, name: positionLabel(schedule), times: [...new Set(times)] }
}

export const PlanRequest = ({ schedules }: { schedules: SchedulesOfPlan }) => (
  <RequestCard
    heading={planDatesOf(schedules[0])}
    serviceTypeName={schedules[0].service_type_name}
    positions={schedules.map(positionOf)}
    plan={schedules[0]}
    schedules={schedules}
  />
)

interface UpcomingProps {
  activityDate: ActivityDate
  onEditBlockout: (blockoutDate: BlockoutDateIds) => void
}

export function Upcoming({ activityDate: { startDate, endDate, activityGroups }, onEditBlockout }: UpcomingProps) {
  const navigation = useNavigation()
  return (
    <View style={{ paddingBottom: space(2) }}>
      <Heading level={4} accessibilityRole="header">
        {date(startDate, endDate, { style: 'long', year: isAnotherYear(endDate, 'UTC'), timeZone: 'UTC' })}
      </Heading>
      {activityGroups.map((group) =>
        group.type === 'PlanActivityGroup' ? (
          <UpcomingRow key={group.id} title={group.title} onPress={() => showPlanDetails(group.schedules, navigation)}>
            <Text secondary>{group.subtitle}</Text>
            {group.schedules.map((schedule) => (
              <Detail key={schedule.id} mark={servingMark}>
                {positionLabel(schedule)}
              </Detail>
            ))}
          </UpcomingRow>
        ) : (
          <UpcomingRow
            key={group.id}
            title={group.title}
            mark={blockedMark}
            onPress={() => onEditBlockout(group.blockoutDate)}
          >
            <Detail>{group.reason}</Detail>
          </UpcomingRow>
        ),
      )}
    </View>
  )
}
