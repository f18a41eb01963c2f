import type { Tag } from '../records'
import { type CalendarEvent, findFilter } from './calendar_records'
import { daySections } from './day_sections'
import { calendarEventDetails } from './event_summary'
import { eventOccurrenceText, timeText } from './event_texts'
import { chooseView } from './view_choice'

jest.mock('@/date-formatting/date_time_manager', () => ({ DateTimeManager: {} }))

const timezone = 'America/Chicago'

const event = (name: string, starts_at: string, ends_at: string, more = {}): CalendarEvent => ({
  type: 'Event',
  id: name,
  attributes: { name, starts_at, ends_at, ...more },
})
const long = { multi_day_event: true }

// The clocks change in the night before its last day.
const retreat = event('Retreat', '2027-03-13T00:00:00Z', '2027-03-14T17:00:00Z', long)
const concert = event('Concert', '2027-03-13T02:30:00Z', '2027-03-13T04:00:00Z')

const outline = (events: CalendarEvent[], settings = {}) =>
  daySections(events, { timezone, today: '2027-03-09', hasMore: false, once: false, ...settings })
    .map((entry) => (entry.kind === 'event' ? entry.event.id : entry.kind === 'day' ? entry.key.slice(5) : entry.key))
    .join(' ')

test.each([
  ['the last page spreads a long event to its end', {}, 'March 2027 03-12 Retreat Concert 03-13 Retreat 03-14 Retreat'],
  ['further pages hold it back', { hasMore: true }, 'March 2027 03-12 Retreat Concert'],
  ['a block shows it once', { once: true }, 'March 2027 03-12 Retreat Concert'],
  ['its past days are gone', { today: '2027-03-14' }, 'March 2027 03-12 Concert 03-14 Retreat'],
  ['days are those of the zone', { timezone: 'Europe/Berlin' }, 'March 2027 03-13 Retreat Concert 03-14 Retreat'],
])('%s', (_, settings, expected) => {
  expect(outline([retreat, concert], settings)).toBe(expected)
})

test('a day begins with what fills it, then what ends on it, then what starts', () => {
  const events = [
    event('Timed', '2027-12-31T14:00:00Z', '2027-12-31T15:00:00Z'),
    event('Ending', '2027-12-30T20:00:00Z', '2027-12-31T20:00:00Z', long),
    event('Whole', '2027-12-31T06:00:00Z', '2028-01-02T05:59:00Z', { ...long, all_day_event: true }),
  ]
  expect(outline(events, { today: '2027-12-31' })).toBe(
    'December 2027 12-31 Whole Ending Timed January 2028 01-01 Whole',
  )
})

test('dates that are unreadable, or centuries away, harm no other event', () => {
  const broken = [event('Soon', 'soon', ''), event('Open', '2027-03-10T15:00:00Z', 'never', long)]
  expect(outline([concert, ...broken], { hasMore: false })).toBe('March 2027 03-10 Open 03-12 Concert')
  expect(broken.map((one) => eventOccurrenceText(one, timezone)).join()).not.toContain('Invalid')
  expect(outline([event('Ever', '2027-03-10T15:00:00Z', '9027-03-10T15:00:00Z', long)])).not.toContain('2030')
})

test('a long event tells of the day under which it stands', () => {
  const texts = ['2027-03-12', '2027-03-13', '2027-03-14'].map((day) => timeText(retreat, timezone, day))
  expect(texts.map((text) => text.replace(/ C[SD]T/, ''))).toEqual(['Starts 6pm', 'All day', 'Ends 12pm'])
})

test('an occurrence names its year only when that is another', () => {
  const fair = event('Fair', '2027-03-12T06:00:00Z', '2027-03-13T05:59:00Z', { all_day_event: true })
  const textOn = (now: string) => {
    jest.useFakeTimers({ now: new Date(now) })
    const text = eventOccurrenceText(fair, timezone)
    jest.useRealTimers()
    return text
  }
  expect(textOn('2027-01-01T07:00:00Z')).toBe('Friday, March 12, All day')
  expect(textOn('2027-01-01T05:00:00Z')).toBe('Friday, March 12, 2027, All day')
})

const tags: Tag[] = ['Main Campus', '100% Youth'].map((name, index) => ({
  type: 'CampusTag',
  id: String(12 + index),
  attributes: { name },
}))

test.each([
  ['main%20CAMPUS', '12'],
  ['100% youth', '13'],
  ['13', '13'],
  ['elsewhere', undefined],
])('the filter %s finds the tag %s', (value, id) => {
  expect(findFilter(value, tags)?.id).toBe(id)
})

test.each([
  ['123', 0, 'medium_6.png', ''],
  ['9', 1, 'medium_0.png', 'Main Campus'],
  ['abc', 2, 'medium_0.png', 'Multiple Campuses'],
])('the card of event %s with %d campuses', (id, campuses, background, campus) => {
  const data = { ...concert, id, relationships: { campus_tags: { data: tags.slice(0, campuses) } } }
  expect(calendarEventDetails({ data, included: tags, timezone })).toMatchObject({
    fallbackImageUrl: expect.stringContaining(background),
    campus,
  })
})

const both = { available_views: ['month', 'gallery'], default_view: 'grid' }

test.each([
  [both, [], 'gallery', true],
  [both, ['list', 'gallery'], 'list', true],
  [both, ['month', 'image'], 'gallery', true],
  [{ available_views: ['grid', 'gallery'] }, ['list'], 'gallery', false],
  [{ available_views: ['week'], default_view: 'month' }, ['list'], 'gallery', false],
  [{ default_view: 'list' }, [], 'gallery', false],
  [undefined, ['list'], 'gallery', false],
])('%j and the wishes %j show the %s', (configuration, wishes, view, hasMultipleViews) => {
  expect(chooseView(configuration, wishes)).toEqual({ view, hasMultipleViews })
})
