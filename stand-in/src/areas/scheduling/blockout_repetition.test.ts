/*
 * Checks on which days a blockout repeats, by frequency, period and interval, with the end of May
 * 2027 as the limit.
 */
import { startsOfRepetition } from './blockout_repetition.ts'

// The period stands before the interval in each row. From 31 January, the monthly case skips
// February and April, which have no 31st.
test.each([
  ['every_2', 'weekly', null, '2027-03-30', ['03-30', '04-13', '04-27', '05-11', '05-25']],
  ['every_1', 'monthly', 'exact_day_of_month', '2027-01-31', ['01-31', '03-31', '05-31']],
  ['every_1', 'monthly', 'week_of_month_2', '2027-03-09', ['03-09', '04-13', '05-11']],
  ['every_1', 'monthly', 'week_of_month_last', '2027-03-30', ['03-30', '04-27', '05-25']],
  ['no_repeat', null, null, '2027-03-30', ['03-30']],
])('%s %s %s from %s until the end of May', (repeat_frequency, repeat_period, repeat_interval, day, days) => {
  const repetition = { repeat_frequency, repeat_period, repeat_interval, repeat_until: '2027-05-31' }
  const starts = startsOfRepetition(Date.parse(`${day}T09:00Z`), repetition)
  expect(starts.map((start) => new Date(start).toISOString().slice(5, 10))).toEqual(days)
})
