import { useEffect, useReducer, useState } from 'react'
import { useOneAtATime } from '@/app-shell/hooks/use_one_at_a_time'
import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { groupsRequest, groupsRequestPatch, groupsRequestPost, myGroupBaseUrl } from '@/features/group-discovery'
import { Alert } from '@/platform/windows/alert'
import { useHeldSheet } from '@/ui-foundation/modal/sheet'
import { eventUrl, keepEventChange, keepReminderChange, refetchEventLists } from '../events/event_reads'
import { errorEntriesOf, withAttributes } from '../parts/writes'
import { eventPayload, recordedAttributes, recordedRelationships, refusalText } from './event_payload'
import {
  clearedForNewEvent,
  type FormAttributes,
  type FormSource,
  initialAttributes,
  meetingScheduleDefaults,
  withChanges,
} from './form_state'

const scheduleFields = 'fields[MeetingSchedule]=next_occurrence_starts_at,next_occurrence_ends_at,frequency'

/** Whether the prefill is still to come. Its failure leaves the form as it is. */
function useMeetingScheduleDefaults(
  groupId: string,
  skip: boolean,
  change: (changes: Partial<FormAttributes>) => void,
) {
  const [isRead, setIsRead] = useState(false)
  useEffect(() => {
    if (skip) return
    groupsRequest(`${myGroupBaseUrl(groupId)}/meeting_schedule?${scheduleFields}`)
      .then((answer) => change(meetingScheduleDefaults(answer.data?.attributes)))
      .catch(() => {})
      .then(() => setIsRead(true))
  }, [groupId, skip, change])
  return !skip && !isRead
}

export function useEventForm(given: FormSource, onSaved: () => void) {
  const [source, setSource] = useState(given)
  const [form, change] = useReducer(withChanges, source, initialAttributes)
  const { group, event } = source
  const isPrefilling = useMeetingScheduleDefaults(group.id, !!event, change)
  const { isRunning, run } = useOneAtATime()
  const [isSaved, setIsSaved] = useState(false)
  useHeldSheet(isRunning)

  async function sendEvent() {
    const body = withAttributes(eventPayload(form, source))
    try {
      if (event) await groupsRequestPatch(eventUrl(group.id, event.id), body)
      else await groupsRequestPost(`${myGroupBaseUrl(group.id)}/events`, body)
    } catch (error) {
      const refusal = refusalText(await errorEntriesOf(error))
      if (refusal) return Alert.alert('Uh oh, something went wrong.\n', refusal, [{ text: 'OK' }])
      return alertOops('There was an error saving your event. Please try again.', error)
    }
    setIsSaved(true)
    if (event) keepEventChange(event, recordedAttributes(form), recordedRelationships(form))
    if (source.nextReminder && form.reminderOffset) keepReminderChange(source.nextReminder, form.reminderOffset)
    refetchEventLists()
    Alert.alert('Success!', `Your event has been ${event ? 'edited' : 'created'}!`, [{ text: 'OK' }])
    onSaved()
  }

  function clearFormForNewEvent() {
    if (event) change(clearedForNewEvent(event))
    setSource({ group, location: source.location })
  }
  const isBusy = isPrefilling || isRunning || isSaved
  return { source, form, change, isBusy, save: () => run(sendEvent), clearFormForNewEvent }
}
