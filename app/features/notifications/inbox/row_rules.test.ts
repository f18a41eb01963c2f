/*
 * Pins down how raw notification content becomes a row, a tap target and a date. Content goes
 * through the real processPayload first, so the tables cover the parsing together with the rules
 * that build on it.
 */
import { PersonStore } from '@/core-services/session/person_store'
import { inboxEntries, isSection } from './inbox_entries'
import { processPayload } from './notification_record'
import { rowDate, targetOf } from './row_rules'

/**
 * Record 7 points at an included payload, which processPayload finds by type and id. The content
 * is passed on as it is, so a case can hand over broken text or none.
 */
const withContent = (content: unknown) =>
  processPayload({
    data: {
      type: 'N',
      id: '7',
      attributes: {},
      relationships: { native_payloads: { data: [{ type: 'P', id: '1' }] } },
    },
    included: [{ type: 'P', id: '1', attributes: { content } }],
  })

/**
 * Text inside text: each case stringifies it once more as part of its content.
 */
const alert = JSON.stringify({ title: 'Hello' })

test.each([
  [{ kind: 'SCHEDULE_MESSAGES', message_id: 88, link: '/me' }, 'messages/88'],
  [{ kind: 'REMINDERS', message_id: '../giving' }, 'messages/..%2Fgiving'],
  [{ kind: 'REMINDERS', message_id: '..', link: '/me' }, '/me'],
  [{ kind: 'GROUPS_EVENT_REMINDER', message_id: 88, link: '/groups' }, '/groups'],
  [{ kind: 'GENERAL_MESSAGES', link: 5 }, 'notifications/7'],
])('%j leads to %s', (content, target) => {
  expect(withContent(JSON.stringify({ ...content, alert })).map(targetOf)).toEqual([target])
})

// Text that is cut short, "null" and a title that isn't a string all end without an alert, and so
// without a row.
test.each([
  [JSON.stringify({ alert }), 1],
  [undefined, 0],
  ['{"alert', 0],
  ['null', 0],
  [JSON.stringify({ alert: 'null' }), 0],
  [JSON.stringify({ alert: '{"title": "Cut' }), 0],
  [JSON.stringify({ alert: '{"title": {"en": "Hello"}}' }), 0],
])('the content %s makes %d rows', (content, rows) => {
  expect(inboxEntries(withContent(content)).filter((entry) => !isSection(entry))).toHaveLength(rows)
})

// Six days back, the 20th, still reads as a weekday; seven days back, the 19th, becomes a date.
// Ten past midnight on the 27th lies ahead of "now" and shows its time.
test.each([
  ['2026-12-26T15:05', '3:05pm', '15:05'],
  ['2026-12-27T00:10', '12:10am', '0:10'],
  ['2026-12-25T23:59', 'Yesterday', 'Yesterday'],
  ['2026-12-20T00:00', 'Sun', 'Sun'],
  ['2026-12-19T23:59', 'Dec 19', '19 Dec'],
  ['rubbish', '', ''],
])('on 26 December the phone’s %s reads "%s", or "%s"', (time, usual, european) => {
  // An unreadable time has null as its JSON, which becomes undefined here, the form rowDate takes
  // for a missing date.
  const shownAt = (id: string, attributes: object) => {
    Object.assign(PersonStore, { organization: { id, attributes } })
    return rowDate(new Date(time).toJSON() ?? undefined, new Date('2026-12-26T18:00'))
  }
  expect(shownAt('1', { time_format: 'twelve_hour', date_format: 'month_day' })).toBe(usual)
  expect(shownAt('2', { time_format: 'twenty_four_hour', date_format: 'day_month' })).toBe(european)
})
