import { toCalendarDate } from '@/date-formatting/calendar_dates'
import { inZone } from '@/date-formatting/zoned_time'
import type { Group, GroupEvent } from '@/features/group-discovery'
import { eventPayload, refusalText } from './event_payload'
import {
  addChanges,
  type FormChanges,
  type FormSource,
  type FormValues,
  formOf,
  initialAttributes,
  meetingScheduleDefaults,
  onDay,
} from './form_state'
import { frequencyForDate, weeklyOptions } from './recurrence'

const group: Group = { type: 'Group', id: '7', attributes: {} }
const event: GroupEvent = {
  type: 'Event',
  id: '1',
  attributes: { starts_at: '2027-02-01T01:00:00Z', ends_at: '2027-02-01T02:30:00Z', time_zone: 'America/Chicago' },
}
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

const { startsAt, endsAt } = initialAttributes({ group, event })
const atNine = startsAt.clone().hour(21)

test.each<[string, FormValues[], object]>([
  ['a later hour', [{ startsAt: atNine }], { ends_at: '2027-01-31T22:30:00' }],
  [
    'a later day, and back',
    [{ startsAt: onDay(startsAt, '2027-02-12') }, { startsAt: onDay(startsAt, '2027-02-02') }],
    { ends_at: '2027-02-02T20:30:00' },
  ],
  [
    'a day in summer, across a short month',
    [{ startsAt: onDay(startsAt, '2027-06-30') }],
    { starts_at: '2027-06-30T19:00:00', ends_at: '2027-06-30T20:30:00' },
  ],
  [
    'a night away from the one in which the clocks change',
    [
      { startsAt: onDay(atNine, '2027-03-13') },
      { endsAt: onDay(endsAt, '2027-03-14') },
      { startsAt: onDay(atNine, '2027-03-20') },
    ],
    { starts_at: '2027-03-20T21:00:00', ends_at: '2027-03-21T20:30:00' },
  ],
  ['an end before the start', [{ endsAt: onDay(endsAt, '2027-01-30') }], { ends_at: '2027-01-31T20:30:00' }],
])('the end keeps its distance from the start: %s', (_name, steps, sent) => {
  const changes = steps.reduce<FormChanges>((earlier, more) => addChanges({ group, event }, earlier, more), {})
  expect(eventPayload(formOf({ group, event }, changes), { group, event })).toMatchObject(sent)
})

const weekly = (last_occurrence_date: string | null) => ({
  type: 'RepeatingEvent',
  id: '2',
  attributes: { frequency_name: 'weekly', repeating_frequency: 'weekly', last_occurrence_date },
})
const monthly = (weeks: string, last_occurrence_date: string) => ({
  type: 'RepeatingEvent',
  id: '2',
  attributes: { frequency_name: 'monthly_on_weekday', week_count: weeks.split(','), last_occurrence_date },
})
const single = { type: 'RepeatingEvent', id: '2', attributes: { repeating_frequency: 'never' } }
const all = { editAllOccurences: true }

test.each<[string, Omit<FormSource, 'group'>, FormValues[], object | undefined]>([
  ['a new event', {}, [{ frequencyName: 'weekly' }], { frequency_name: 'weekly' }],
  [
    'a new event long after today',
    {},
    [{ frequencyName: 'weekly', startsAt: onDay(startsAt, '2099-05-03') }],
    { frequency_name: 'weekly', last_occurrence_date: '2099-05-03' },
  ],
  ['a single event', { event, repeatingEvent: single }, [{ frequencyName: 'weekly' }], { frequency_name: 'weekly' }],
  ['one occurrence', { event, repeatingEvent: weekly('2027-02-28') }, [{ name: 'Soup' }], undefined],
  [
    'all occurrences',
    { event, repeatingEvent: weekly('2027-02-28') },
    [all],
    { frequency_name: 'weekly', last_occurrence_date: '2027-02-28' },
  ],
  [
    'a series whose day was chosen wrong at first',
    { event, repeatingEvent: monthly('1,5', '2027-02-28') },
    [all, { startsAt: onDay(startsAt, '2027-03-14') }, { startsAt }],
    { week_count: ['1', '5'], last_occurrence_date: '2027-02-28' },
  ],
  [
    'a series that ends',
    { event, repeatingEvent: weekly('2027-02-28') },
    [{ frequencyName: 'never', ...all }],
    { frequency_name: 'weekly', last_occurrence_date: '2027-01-31' },
  ],
  [
    'one occurrence after all',
    { event, repeatingEvent: weekly('2027-02-28') },
    [{ frequencyName: 'never', ...all }, { editAllOccurences: false }, all],
    { frequency_name: 'weekly', last_occurrence_date: '2027-02-28' },
  ],
  [
    'a series without a last day, which must not end now',
    { event, repeatingEvent: weekly(null) },
    [{ name: 'Soup', ...all }],
    {
      frequency_name: 'weekly',
      last_occurrence_date: toCalendarDate(inZone(undefined, 'America/Chicago').add(2, 'years')),
    },
  ],
  ['an event of which the service does not say', { event }, [{ frequencyName: 'weekly' }], undefined],
])('the repetition that is sent for %s', (_name, given, steps, repeating) => {
  const source = { group, ...given }
  const changes = steps.reduce<FormChanges>((earlier, more) => addChanges(source, earlier, more), {})
  const sent = eventPayload(formOf(source, changes), source).repeating
  expect(sent).toEqual(repeating && expect.objectContaining(repeating))
})

test('what was not touched follows the record', () => {
  const changes = addChanges({ group, event }, {}, { name: 'Supper and soup' })
  const moved = { ...event, attributes: { ...event.attributes, name: 'Supper', starts_at: '2027-02-01T00:00:00Z' } }
  expect(eventPayload(formOf({ group, event: moved }, changes), { group, event: moved })).toMatchObject({
    name: 'Supper and soup',
    starts_at: '2027-01-31T18:00:00',
  })
})

test.each([
  ['an untouched description', '<p>Bring <a href="/b">nuts</a></p>', {}, '<p>Bring <a href="/b">nuts</a></p>'],
  ['one that was typed back', '<p>Bring <b>nuts</b></p>', { description: 'Bring nuts' }, '<p>Bring <b>nuts</b></p>'],
  ['a changed one', '<p>Bring <b>nuts</b></p>', { description: 'Tom & Ann:\n<b> nuts' }, 'Tom & Ann:\n&lt;b> nuts'],
])('%s is sent so that it reads right', (_name, description, changes, sent) => {
  const source = { group, event: { ...event, attributes: { ...event.attributes, description } } }
  expect(eventPayload(formOf(source, changes), source).description).toBe(sent)
})

test.each([
  ['hour', atNine, '2027-02-05T01:00:00Z', { starts_at: '2027-02-04T21:00:00', ends_at: '2027-02-04T22:30:00' }],
  [
    'day',
    onDay(startsAt, '2027-02-12'),
    '2027-02-01T00:00:00Z',
    { starts_at: '2027-02-12T18:00:00', ends_at: '2027-02-12T19:30:00' },
  ],
])('a new %s leaves alone what the office has changed beside it', (_name, chosen, starts_at, sent) => {
  const changes = addChanges({ group, event }, {}, { startsAt: chosen })
  const ends_at = new Date(Date.parse(starts_at) + 90 * 60_000).toISOString()
  const moved = { ...event, attributes: { ...event.attributes, starts_at, ends_at } }
  expect(eventPayload(formOf({ group, event: moved }, changes), { group, event: moved })).toMatchObject(sent)
})

test.each([
  ['place', 'virtual', { location_type_preference: 'physical', location_id: '3' }],
  ['link', 'physical', { location_type_preference: 'virtual', virtual_location_url: 'https://meet.example' }],
])('an event without an end or a kind of place keeps its evening and its %s', (held, usual, sent) => {
  const { ends_at: _, ...attributes } = event.attributes
  const picnic = {
    ...event,
    ...(held === 'place' && { relationships: { location: { data: { type: 'Location', id: '3' } } } }),
    attributes: { ...attributes, ...(held === 'link' && { virtual_location_url: 'https://meet.example' }) },
  }
  const source = { group: { ...group, attributes: { location_type_preference: usual } }, event: picnic }
  const payload = eventPayload(formOf(source, { name: 'Picnic' }), source)
  expect(payload).toMatchObject({ ends_at: '2027-01-31T22:00:00', ...sent })
})

test('unreadable times and errors without a source do no harm', () => {
  const form = initialAttributes({
    group,
    event: { ...event, attributes: { starts_at: 'soon', time_zone: 'Nowhere' } },
  })
  expect(form.endsAt.diff(form.startsAt, 'hours')).toBe(3)
  expect(refusalText([{ detail: 'Too late.' }])).toBe('Too late.')
})
