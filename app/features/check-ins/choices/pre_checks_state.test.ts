/*
 * Checks how choices change by taps, how they are merged with what the service holds by now, and
 * how a lost answer is recognised. Small builders make entries and actions for one person, which
 * are played through the real reducer. The result is then turned into the form data that would be
 * sent and written as short lines, so a table row can state its whole expectation as text.
 */
import type { RecommendedCheckInTime } from '../data/choices_api'
import {
  convertPreChecksToProviderState,
  formDataOf,
  holdsChoices,
  type PreCheckEntry,
  type PreChecksAction,
  type PreChecksState,
  preChecksReducer,
} from './pre_checks_state'

const personId = 'cleo'

/**
 * The loop option serves as a marker: recommended times come without options, so loop in an
 * expected line shows that the saved choice has survived.
 */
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
/**
 * Names only the location and leaves the options out, so the reducer has to decide whether they
 * stay.
 */
const move = (eventTimeId: string, id: string): PreChecksAction => ({
  type: 'update_pre_check',
  personId,
  eventTimeId,
  attributes: { location: { id } },
})

/**
 * Saved and chosen begin with the same entries, so every difference in the result comes from the
 * actions. Unless told otherwise, the person has time 9 saved.
 */
const after = (actions: PreChecksAction[], before: PreCheckEntry[] = [saved('9')]) =>
  actions.reduce(preChecksReducer, { saved: { [personId]: before }, chosen: { [personId]: before } }).chosen

/**
 * Reads as id, time, room, options and deletion, with absent parts left out. A new time has no id
 * and begins with the time, as in '11 hall'. An empty list of options joins to an empty text and
 * disappears too, so a line doesn't tell it from a missing list.
 */
const linesOf = (state: PreChecksState) =>
  formDataOf(state).map(({ id, event_time_id, location_id, option_ids, _destroy }) =>
    [id, event_time_id, location_id, option_ids?.join(), _destroy && 'deleted'].filter(Boolean).join(' '),
  )

// Each row starts from saved time 9 in the hall. Unticking and then ticking 11 gives two lines: 11
// without an id, as it is new, and saved-9 marked as deleted. Ticking 9 again gives one line,
// which takes up the old id but not the old options.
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
  expect(linesOf(after(actions))).toEqual(expected)
})

/**
 * Keeps id and options, so only the room differs from the saved entry.
 */
const inRoom = (time: string, room: string) => ({ ...saved(time), location: { id: room } })

// The actions happen here while the service comes to hold the entries in now. With the cafe there
// and no action here, the cafe is taken over; with a move to art here, art stays. If isIn is true,
// the person is already checked in and what the service holds wins even over an untick.
test.each<[string, PreChecksAction[], now: PreCheckEntry[], isIn: boolean, string[]]>([
  [
    'a child whom nobody has touched here goes where the other phone sends it',
    [],
    [inRoom('9', 'cafe')],
    false,
    ['saved-9 9 cafe loop'],
  ],
  ['a room that was chosen here stays', [move('9', 'art')], [inRoom('9', 'cafe')], false, ['saved-9 9 art']],
  [
    'what has been saved already is not added twice',
    [on('11')],
    [saved('9'), inRoom('11', 'hall')],
    false,
    ['saved-9 9 hall loop', 'saved-11 11 hall'],
  ],
  [
    'what was saved twice is mended',
    [],
    [saved('9'), { ...saved('9'), id: 'double' }],
    false,
    ['saved-9 9 hall loop', 'double 9 hall loop deleted'],
  ],
  ['a time that is off here is deleted there', [untick], [saved('9')], false, ['saved-9 9 hall loop deleted']],
  ['what is gone there is not named again', [], [], false, []],
  ['who is chosen here comes, though the other phone has taken her off', [move('9', 'art')], [], false, ['9 art']],
  ['for whoever is in it is too late', [untick], [inRoom('9', 'cafe')], true, ['saved-9 9 cafe loop']],
])('%s', (_, actions, now, isIn, expected) => {
  const group = { preChecks: { [personId]: now }, checkedInIds: isIn ? [personId] : [] }
  const takeOver: PreChecksAction = { type: 'take_over_saved', group }
  expect(linesOf(after([...actions, takeOver]))).toEqual(expected)
  // Once more, as the page and the save both do it.
  expect(linesOf(after([...actions, takeOver, takeOver]))).toEqual(expected)
})

// Only a full match counts as the lost answer. With 9 and 11 chosen here, holding 9 alone is not
// enough, but an empty list of options matches a recommended time without any. A time still held
// there after being taken off here is a mismatch too.
test.each([
  ['all of it', [on('11')], [saved('9'), { ...saved('11'), option_ids: [] }], true],
  ['a part', [on('11')], [saved('9')], false],
  ['another room', [], [inRoom('9', 'cafe')], false],
  ['a time that was taken off', [untick], [saved('9')], false],
])('an answer that was lost: the service holds %s', (_, actions, now, expected) => {
  expect(holdsChoices({ [personId]: now }, after(actions))).toBe(expected)
})

test('a saved pre-check without room or options is sent without them', () => {
  const relationships = {
    person: { data: { type: 'Person', id: personId } },
    event_time: { data: { type: 'EventTime', id: '9' } },
    location: { data: null },
  }
  // The null location must survive the conversion without an error. The options become an empty
  // list, while toEqual passes over keys that are undefined, so location_id may be absent or
  // undefined.
  const state = convertPreChecksToProviderState([{ type: 'PreCheck', id: '1', attributes: {}, relationships }])
  expect(formDataOf(state)).toEqual([{ id: '1', person_id: personId, event_time_id: '9', option_ids: [] }])
})
