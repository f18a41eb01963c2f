/*
 * Follows choices on the plan screen through to the requests they lead to. The choices are plain
 * values, so the tests pass them from one function to the next and check both which rows are
 * marked and what would be sent. The later tests set choices against a newer load, and answers
 * against what the server then holds.
 */
import { isCarriedOut, responsesTo } from '../decline_ids'
import { planTime, schedule } from '../schedule_for_tests'
import type { Schedule } from '../schedule_records'
import {
  acceptRow,
  type Choices,
  changeAllConfirmed,
  cleanupDeclines,
  declineRow,
  declineWhole,
  getSchedulesWithSplitTimes,
  isDeclined,
  noChoices,
  type PositionRow,
  schedulesToAnswer,
  wayToAnswer,
} from './plan_choices'

const rehearsal = planTime('8', '2027-03-14T13:00:00Z', { time_type: 'rehearsal' })
const times = [rehearsal, planTime('9', '2027-03-14T14:00:00Z'), planTime('11', '2027-03-14T16:00:00Z')]

/**
 * Has two rows, for times 9 and 11, as the rehearsal gets none of its own. A schedule with the
 * rehearsal alone still has one row, for the whole of it.
 */
const partial = schedule('1', { can_accept_partial: true, times })
const oneTime = schedule('2', { can_accept_partial_one_time: true, times })
const rehearsalOnly = schedule('3', { can_accept_partial: true, times: [rehearsal] })
const usher = schedule('4', { times })
const confirmed = schedule('5', { status: 'C', times })

/**
 * Writes a request as its answer, the schedule's id and the declined times, so partial 1 9
 * declines time 9 of schedule 1.
 */
const sent = (schedules: Schedule[], choices: Choices) =>
  responsesTo(schedulesToAnswer(schedules, choices), choices.declines).map(
    ({ schedule: { id }, answer, declinedTimeIds }) => [answer, id, ...declinedTimeIds].join(' '),
  )

test.each([
  ['a service time', [partial], 0, [true, false], ['partial 1 9']],
  ['a time that goes with its others', [oneTime], 0, [true, true], ['decline 2']],
  ['a position beside a rehearsal', [rehearsalOnly, usher], 1, [false, true], ['decline 4', 'accept 3']],
  ['a position beside a confirmed one', [usher, confirmed], 0, [true, false], ['decline 4']],
])('declining %s', (_, schedules, place, marked, requests) => {
  const rows = getSchedulesWithSplitTimes(schedules)
  const row = rows[place] as PositionRow
  // Declining twice must leave a single id; otherwise the acceptance below would not lead back to
  // noChoices.
  const choices = declineRow(declineRow(noChoices, row), row)
  expect(rows.map((one) => isDeclined(one, choices))).toEqual(marked)
  expect(sent(schedules, choices)).toEqual(requests)
  expect(acceptRow(choices, row)).toEqual(noChoices)
})

test('a schedule that a link has declined whole shows so, and one of its times can be taken back', () => {
  const rows = getSchedulesWithSplitTimes([partial])
  const choices = declineWhole(noChoices, partial)
  expect(rows.map((row) => isDeclined(row, choices))).toEqual([true, true])
  // The whole decline 1 is first split into 1:9 and 1:11, then 1:9 is removed, which leaves time
  // 11 declined.
  expect(sent([partial], acceptRow(choices, rows[0] as PositionRow))).toEqual(['partial 1 11'])
})

test.each([
  [[rehearsalOnly], noChoices, 'buttons'],
  [[partial], noChoices, 'toggles'],
  [[confirmed, schedule('6', { status: 'X' })], noChoices, 'none'],
  [[confirmed], changeAllConfirmed(noChoices, [confirmed]), 'toggles'],
])('way to answer %#', (schedules, choices, way) => expect(wayToAnswer(schedules, choices)).toBe(way))

test('after a load only what can still be declined is left of the choices', () => {
  // 1:11 goes because the loaded schedule no longer has time 11, and 4 because its schedule is
  // absent. 1:9 and 5 survive although both schedules are confirmed, since the overrides keep them
  // open.
  const choices = { declines: ['1:9', '1:11', '4', '5'], confirmedOverrides: ['1', '5'], declineReason: 'Away' }
  const answeredInPart = { ...partial, status: 'C', times: times.slice(0, 2) }
  expect(cleanupDeclines([answeredInPart, confirmed], choices)).toEqual({ ...choices, declines: ['1:9', '5'] })
  expect(cleanupDeclines([usher], choices)).toMatchObject({ declines: ['4'], confirmedOverrides: [] })
})

test('what another phone has accepted meanwhile stays declined here', () => {
  const declined = declineWhole(noChoices, usher)
  // Confirmed in the new load but pending in what was shown: with a decline the schedule gets an
  // override and is sent, without one there is nothing to send.
  const accepted = [{ ...usher, status: 'C' }]
  expect(sent(accepted, cleanupDeclines(accepted, declined, [usher]))).toEqual(['decline 4'])
  expect(sent(accepted, cleanupDeclines(accepted, noChoices, [usher]))).toEqual([])
})

test.each([
  ['confirmed without the first service', [{ ...partial, status: 'C', time_ids: ['8', '11'] }], [true, true, false]],
  ['still pending', [partial], [false, false, false]],
  ['gone', [], [false, true, true]],
])('whether an acceptance, a partial one and a decline have arrived: the schedule is %s', (_, now, arrived) => {
  // No declines give an acceptance, 1:9 a partial one and 1 a full decline, in the order of the
  // expected values. A schedule that is gone counts as carried out for the last two, but not for
  // the acceptance.
  const answers = [[], ['1:9'], ['1']].flatMap((declines) => responsesTo([partial], declines))
  expect(answers.map((response) => isCarriedOut(response, now))).toEqual(arrived)
})
