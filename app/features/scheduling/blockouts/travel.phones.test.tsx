// These phones were started in Berlin and are in Chicago now.
import { newBlockout } from './blockout'
import { createAttributes, valuesOf, withStart } from './blockout_values'
import { longDate } from './wall_time'

test('after a journey a blockout is stored on the day that its form shows', () => {
  const zone = 'Europe/Berlin'
  const fresh = valuesOf(newBlockout(zone))
  // The phone's picker keeps the time of day, by the clock of Chicago.
  const midnight = new Date(fresh.start).toISOString().slice(10)
  const chosen = withStart(fresh, new Date(`2027-02-14${midnight}`))
  const { starts_at, ends_at } = createAttributes(chosen, zone)
  expect([longDate(chosen.start), starts_at, ends_at]).toEqual([
    'Sun, Feb 14, 2027',
    '2027-02-13T23:00:00.000Z',
    '2027-02-14T22:59:59.000Z',
  ])
})
