/*
 * Shows the event's current times for one person in a sheet, where each can be switched on or off
 * and given a location and options. The sheet keeps no draft: every row reads its pre-check from
 * the shared choices and writes straight back to them. Location and options are offered only while
 * the time is on and its location is known, whereas alerts are requested even while it is off.
 */
import { Checkbox, platformMargin, ScrollView, space, spokenGroup, Text, useTheme } from 'brindo'
import { Suspense } from 'react'
import { StyleSheet, View } from 'react-native'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import { type Choice, useAlerts, useAvailableLocationsForPerson } from '../data/choices_api'
import { useEvent, useEventLocation } from '../data/events_api'
import type { EventTime } from '../data/records'
import { DoneSheet, type SheetState } from '../parts/done_sheet'
import { GlobalLoading } from '../parts/global_loading'
import { InlineAlerts } from '../parts/inline_alert'
import { useSetPreCheck } from './choice_hooks'
import { LocationOptions } from './location_options'
import { LocationSelect } from './location_select'
import { usePreCheckForEventTime } from './settled_choices'

/** Every change counts at once. */
export function EditCheckInTimeModal({ personId, modal }: { personId: string; modal: SheetState }) {
  // Without an event the list is empty, so the sheet opens without rows instead of failing.
  const eventTimes = useEvent()?.current_event_times ?? []
  return (
    <DoneSheet title="Times and locations" modal={modal}>
      <Loaded key={personId} what="the locations" icon="check-ins" loading={<GlobalLoading />}>
        <ScrollView>
          {eventTimes.map((eventTime) => (
            <EventTimeSelect key={eventTime.id} eventTime={eventTime} personId={personId} />
          ))}
        </ScrollView>
      </Loaded>
    </DoneSheet>
  )
}

/**
 * One time with all that belongs to it. Whether it is on is not stored separately: the presence of
 * a pre-check decides the tick, what a tap does and whether the fields below are shown.
 */
function EventTimeSelect({ eventTime, personId }: { eventTime: EventTime; personId: string }) {
  const { emerald } = useTheme()
  const { addPreCheck, removePreCheck } = useSetPreCheck(personId)
  const preCheck = usePreCheckForEventTime(personId, eventTime.id)
  const allowed = useAvailableLocationsForPerson(personId)
  // The chosen location comes first. For a time that is off, the first allowed one stands in, so
  // that its alerts can be requested in advance: with hall chosen and cafe first in the list it is
  // hall, with nothing chosen it is cafe.
  const location = useEventLocation({ id: preCheck?.location?.id ?? allowed.records[0]?.id })
  // Person and time together identify a pre-check, so every part below gets both.
  const place = { personId, eventTimeId: eventTime.id }
  const timeName = eventTime.attributes.display_name
  return (
    <>
      <View {...spokenGroup(timeName)} style={styles.time}>
        <Checkbox
          checked={!!preCheck}
          iconProps={{ style: { color: emerald } }}
          label={<Text style={styles.name}>{timeName}</Text>}
          onPress={() => (preCheck ? removePreCheck(eventTime.id) : addPreCheck(eventTime.id))}
        />
        {/* Each waits by itself: a choice brings new reads, and the sheet in which it was made has to stay. */}
        <View style={styles.underName}>
          {preCheck && location && (
            <>
              <LocationSelect {...place} timeName={timeName} selectedLocation={location} allowed={allowed} />
              <Suspense>
                <LocationOptions {...place} timeName={timeName} locationId={location.id} />
              </Suspense>
            </>
          )}
          <TimeAlerts {...place} locationId={location?.id} kind={preCheck?.kind} isSelected={!!preCheck} />
        </View>
      </View>
      <ItemSeparator leftPadded={false} />
    </>
  )
}

/** Read before the time is switched on, so that they are there at once. */
function TimeAlerts({ isSelected, ...choice }: Choice & { isSelected: boolean }) {
  // The hook takes a list of choices and answers in the same form, so the single choice is wrapped
  // and the first entry taken out. It runs before isSelected is looked at, which is what makes the
  // early read happen.
  const [alerts = []] = useAlerts([choice])
  return isSelected && <InlineAlerts alerts={alerts} />
}

const styles = StyleSheet.create({
  time: { paddingHorizontal: platformMargin, paddingVertical: space(2) },
  name: { flexShrink: 1, fontWeight: '600' },
  underName: { marginLeft: space(3) + space(1.5) },
})
