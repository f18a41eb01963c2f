/*
 * Draws the dated part of the list: its header, and for each entry of the timeline a heading with
 * the plans and blockouts under it. Titles and order arrive finished from the timeline, so what
 * remains here is layout and what a press does. A plan opens its details, a blockout goes back to
 * the caller for editing.
 */
import { Button, Heading, space, Text, useTheme } from 'brindo'
import { date } from 'datetime-fmt'
import type { ReactNode } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { isAnotherYear } from '@/date-formatting/zoned_time'
import { showPlanDetails } from '../schedule_actions'
import { positionLabel } from '../schedule_records'
import type { BlockoutDateIds } from '../services_api'
import { MarkedLine, SectionHeader } from './row_parts'
import type { ActivityDate } from './timeline'

/**
 * The button stays when there are no events, so a blockout can be added to an empty schedule.
 */
export function ScheduleHeader({ hasEvents, onAddBlockout }: { hasEvents: boolean; onAddBlockout: () => void }) {
  const { text3 } = useTheme()
  return (
    <>
      <SectionHeader title="Schedule">
        <Button minor secondary text="Add blockout" onPress={onAddBlockout} />
      </SectionHeader>
      {!hasEvents && <Text style={[styles.group, { color: text3 }]}>No events scheduled.</Text>}
    </>
  )
}

interface UpcomingProps {
  activityDate: ActivityDate
  onEditBlockout: (blockoutDate: BlockoutDateIds) => void
}

/**
 * The days were already worked out in the zone of each record, so they are formatted as UTC. A
 * bare date such as 2027-03-14 means midnight UTC, and formatting it in Chicago would show the
 * 13th. The year depends on the end date, so a span that runs into another year shows it.
 */
export function Upcoming({ activityDate: { startDate, endDate, activityGroups }, onEditBlockout }: UpcomingProps) {
  const navigation = useNavigation()
  return (
    <View style={styles.day}>
      <Heading level={4} accessibilityRole="header">
        {date(startDate, endDate, { style: 'long', year: isAnotherYear(endDate, 'UTC'), timeZone: 'UTC' })}
      </Heading>
      {activityGroups.map((group) =>
        group.type === 'PlanActivityGroup' ? (
          <Entry key={group.id} title={group.title} onPress={() => showPlanDetails(group.schedules, navigation)}>
            <Text tertiary>{group.subtitle}</Text>
            {group.schedules.map((schedule) => (
              <MarkedLine key={schedule.id} mark="confirmed" text={positionLabel(schedule)} />
            ))}
          </Entry>
        ) : (
          <Entry key={group.id} title={group.title} onPress={() => onEditBlockout(group.blockoutDate)}>
            <MarkedLine mark="blockout" text={group.reason} />
          </Entry>
        ),
      )}
    </View>
  )
}

/**
 * The whole block is the touch target, with the lines passed as children inside it.
 */
function Entry({ title, onPress, children }: { title: string; onPress: () => void; children: ReactNode }) {
  const { brand } = useTheme()
  return (
    <TouchableOpacity accessibilityRole="button" style={styles.group} onPress={onPress}>
      <Text style={{ color: brand, fontWeight: '600' }}>{title}</Text>
      {children}
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  day: { marginTop: space(3) },
  group: { marginTop: space(1) },
})
