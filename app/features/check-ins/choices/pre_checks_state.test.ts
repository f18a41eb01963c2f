import type { RecommendedCheckInTime } from '../data/choices_api'
import {
  convertPreChecksToProviderState,
  formDataOf,
  hasErrorAlerts,
  type PreCheckEntry,
  type PreChecksAction,
  preChecksReducer,
} from './pre_checks_state'

const personId = 'cleo'

const saved = (time: string): PreCheckEntry => ({
  id: `saved-${time}`,
  type: 'PreCheck',
  eventTime: { id: time },
  location: { id: 'hall' },
  kind: 'Guest',
  option_ids: ['loop'],
})

const recommended = (time: string, room = 'hall'): RecommendedCheckInTime => ({
  eventTime: { type: 'EventTime', id: time },
  location: { type: 'Location', id: room },
  kind: 'Regular',
  alerts: [],
})

const untick: PreChecksAction = { type: 'remove_pre_check_for_person', personId }
const tick = (time: string): PreChecksAction => ({
  type: 'set_pre_check_for_person',
  personId,
  attributes: [recommended(time)],
})
const off = (eventTimeId: string): PreChecksAction => ({ type: 'remove_pre_check', personId, eventTimeId })
const on = (time: string, room?: string): PreChecksAction => ({
  type: 'add_pre_check',
  personId,
  attributes: recommended(time, room),
})
const move = (eventTimeId: string, id: string): PreChecksAction => ({
  type: 'update_pre_check',
  personId,
  eventTimeId,
  attributes: { location: { id } },
})

const after = (actions: PreChecksAction[]) => actions.reduce(preChecksReducer, { [personId]: [saved('9')] })

test.each<[string, PreChecksAction[], string[]]>([
  ['a saved time that is recommended again keeps its id', [untick, tick('9')], ['saved-9 9 hall']],
  ['one that is not gets deleted', [untick, tick('11')], ['11 hall', 'saved-9 9 hall loop deleted']],
  ['a new time leaves no trace', [on('11'), off('11')], ['saved-9 9 hall loop']],
  ['a time comes back with its options', [off('9'), on('9')], ['saved-9 9 hall loop']],
  ['but not in another room', [off('9'), on('9', 'cafe')], ['saved-9 9 cafe']],
  ['the same room keeps the options', [move('9', 'hall')], ['saved-9 9 hall loop']],
  ['another room clears them', [move('9', 'cafe')], ['saved-9 9 cafe']],
  ['a late write brings no time back', [on('11'), off('11'), move('11', 'cafe')], ['saved-9 9 hall loop']],
])('%s', (_, actions, expected) => {
  const lines = formDataOf(after(actions)).map(({ id, event_time_id, location_id, option_ids, _destroy }) =>
    [id, event_time_id, location_id, option_ids?.join(), _destroy && 'deleted'].filter(Boolean).join(' '),
  )
  expect(lines).toEqual(expected)
})

test('only an error of a time that is on stands in the way', () => {
  const alert = (type: string): PreChecksAction => ({
    type: 'update_alerts_for_person_and_event_time',
    personId,
    eventTimeId: '9',
    alerts: [{ attributes: { type, content: 'Full' } }],
  })
  const cases = [[alert('error')], [alert('warning')], [alert('error'), off('9')]]
  expect(cases.map((actions) => hasErrorAlerts(after(actions)))).toEqual([true, false, false])
})

test('a saved pre-check without room or options is sent without them', () => {
  const relationships = {
    person: { data: { type: 'Person', id: personId } },
    event_time: { data: { type: 'EventTime', id: '9' } },
    location: { data: null },
  }
  const state = convertPreChecksToProviderState([{ type: 'PreCheck', id: '1', attributes: {}, relationships }])
  expect(formDataOf(state)).toEqual([{ id: '1', person_id: personId, event_time_id: '9', option_ids: [] }])
})
