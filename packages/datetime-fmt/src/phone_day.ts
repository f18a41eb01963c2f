/**
 * The date where the phone is, as "YYYY-MM-DD", without the date library. `Date` itself stays in the time zone in which
 * the app was started, and people travel.
 */
export function phoneDay(instant: Date = new Date()): string {
  const [month = '', day = '', year] = new Intl.DateTimeFormat('en-US').format(instant).split('/')
  return [year, month.padStart(2, '0'), day.padStart(2, '0')].join('-')
}
