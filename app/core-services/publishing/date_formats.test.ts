import { dateFormatsOf } from './date_formats'

const church = (attributes: object) => ({ type: 'Organization', id: '42', attributes })

test.each([
  ['nothing is known without a church', null, { hour12: false }, undefined],
  ['the phone’s zone without one of the church', church({ time_zone: null }), undefined, { timeZone: 'Europe/Berlin' }],
  [
    'the church’s record where it has set nothing for the app',
    church({ time_zone: 'America/Chicago', date_format: 'day_month', time_format: 'twenty_four_hour' }),
    { timeZone: null },
    { timeZone: 'America/Chicago', dateFirst: true, hour12: false },
  ],
  [
    'what the church has set for the app',
    church({ time_zone: 'America/Chicago', date_format: 'month_day' }),
    { timeZone: 'America/Denver', dateFirst: true, showTimeZone: true },
    { timeZone: 'America/Denver', dateFirst: true, showTimeZone: true },
  ],
])('%s', (_what, record, settings, formats) => {
  expect(dateFormatsOf(record, settings)).toEqual(formats)
})
