import { useEffect, useEffectEvent, useState } from 'react'
import { groupsRequest, myGroupBaseUrl } from '@/features/group-discovery'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { useEdit, usePlanning } from './event_writes'
import {
  addChanges,
  clearedForNewEvent,
  type FormChanges,
  type FormSource,
  type FormValues,
  formOf,
  initialAttributes,
  meetingScheduleDefaults,
  split,
} from './form_state'

const scheduleFields = 'fields[MeetingSchedule]=next_occurrence_starts_at,next_occurrence_ends_at,frequency'

/** Whether the prefill is still to come. Its failure leaves the form as it is. */
function useMeetingScheduleDefaults(groupId: string, skip: boolean, change: (values: FormValues) => void) {
  const [isRead, setIsRead] = useState(false)
  const prefill = useEffectEvent(change)
  useEffect(() => {
    if (skip) return
    groupsRequest(`${myGroupBaseUrl(groupId)}/meeting_schedule?${scheduleFields}`)
      .then((answer) => prefill(meetingScheduleDefaults(answer.data?.attributes)))
      .catch(() => {})
      .then(() => setIsRead(true))
  }, [groupId, skip])
  return !skip && !isRead
}

/** `given` may be read again while somebody writes. */
export function useEventForm(given: FormSource, onSaved: () => void) {
  const { group, event, location } = given
  const [isNew, setIsNew] = useState(!event)
  const source = isNew ? { group, location } : given
  const [changes, setChanges] = useState<FormChanges>(() => (isNew ? split(initialAttributes(given)) : {}))
  const [firstChanges, setFirstChanges] = useState(changes)
  /** With what nobody has typed or chosen yet. */
  const begin = (first: FormChanges) => {
    setFirstChanges(first)
    setChanges(first)
  }
  const form = formOf(source, changes)
  const change = (more: FormValues) => setChanges((earlier) => addChanges(source, earlier, more))
  const isPrefilling = useMeetingScheduleDefaults(group.id, !isNew, (usual) =>
    begin(addChanges(source, changes, usual)),
  )
  useUnsavedChanges(split(form), { saved: split(formOf(source, firstChanges)) })
  const edit = useEdit(source, onSaved)
  const planning = usePlanning(group, onSaved)

  function clearFormForNewEvent() {
    if (event) begin(split({ ...form, ...clearedForNewEvent(event) }))
    setIsNew(true)
  }
  return {
    source,
    form,
    change,
    isPrefilling,
    saving: isNew ? planning : edit,
    save: () => (isNew ? planning.send(form) : edit.send(changes)),
    clearFormForNewEvent,
  }
}
