import type { Group, GroupEvent } from '@/features/group-discovery'
import { eventPayload, refusalText } from './event_payload'
import { type FormSource, initialAttributes, meetingScheduleDefaults, onDay, withChanges } from './form_state'
import { frequencyForDate, weeklyOptions } from './recurrence'

const group: Group = { type: 'Group', id: '7', attributes: {} }
const event: GroupEvent = {
  type: 'Event',
  id: '1',
  attributes: { starts_at: '2027-02-01T01:00:00Z', ends_at: '2027-02-01T02:30:00Z', time_zone: 'America/Chicago' },
}
const series = (repeating_frequency: string) => ({
  type: 'RepeatingEvent',
  id: '2',
  attributes: { repeating_frequency },
})

test.each([
  ['2026-03-03', '', ['First Tuesday', 'First & Third Tuesday']],
  ['2026-03-24', '-1', ['Fourth Tuesday', 'Second & Fourth Tuesday']],
  ['2026-03-25', '-1', ['Fourth Wednesday', 'Second & Fourth Wednesday', 'Last Wednesday']],
  ['2026-04-30', '1,5', ['Fifth Thursday', 'First & Fifth Thursday', 'Last Thursday']],
])('the weeks offered for %s, holding "%s"', (date, held, titles) => {
  expect(weeklyOptions(date, held).map(({ title }) => title)).toEqual(titles)
})

test.each([
  ['daily', 'Daily'],
  ['monthly', 'Monthly (on the 12th)'],
])('a group that meets %s is offered "%s", also without the new options', (name, title) => {
  const held = meetingScheduleDefaults({ frequency: { name } }).frequencyName ?? ''
  expect(frequencyForDate({ date: '2027-01-12', newRepeatOptionsEnabled: false, held })).toContainEqual({
    value: held,
    title,
  })
})

test('the end and the weeks follow the start, across a short month and a clock change', () => {
  const form = withChanges(initialAttributes({ group, event }), { frequencyName: 'monthly_on_weekday' })
  const sentFor = (day: string) => eventPayload(withChanges(form, { startsAt: onDay(form.startsAt, day) }), { group })
  expect(sentFor('2027-02-02')).toMatchObject({ ends_at: '2027-02-02T20:30:00', repeating: { week_count: ['1'] } })
  expect(sentFor('2027-06-30')).toMatchObject({ starts_at: '2027-06-30T19:00:00', repeating: { week_count: ['5'] } })
})

test.each<[string, Omit<FormSource, 'group'>, boolean, boolean]>([
  ['a new event', {}, false, true],
  ['a single event', { event, repeatingEvent: series('never') }, false, true],
  ['one occurrence', { event, repeatingEvent: series('weekly') }, false, false],
  ['all occurrences', { event, repeatingEvent: series('weekly') }, true, true],
  ['an event of which the service does not say', { event }, false, false],
])('whether the repetition of %s is sent', (_name, given, editAllOccurences, isSent) => {
  const source = { group, ...given }
  const form = withChanges(initialAttributes(source), { frequencyName: 'weekly', editAllOccurences })
  expect(!!eventPayload(form, source).repeating).toBe(isSent)
})

test('unreadable times and errors without a source do no harm', () => {
  const form = initialAttributes({
    group,
    event: { ...event, attributes: { starts_at: 'soon', time_zone: 'Nowhere' } },
  })
  expect(form.endsAt.diff(form.startsAt, 'hours')).toBe(3)
  expect(refusalText([{ detail: 'Too late.' }])).toBe('Too late.')
})
