// Times of sample records: the church's own clock, on days around today.
import { instantAt, wallClock, wholeDay } from './wall_time.ts'
import type { World } from './world.ts'

export function churchZone({ store }: Pick<World, 'store'>, church: string): string {
  return String(store.get('Organization', church).attributes['time_zone'] ?? 'America/Los_Angeles')
}

/** For records that only hand it on: nothing for a church that has never set one. */
export const namedZone = ({ store }: Pick<World, 'store'>, church: string) =>
  store.get('Organization', church).attributes['time_zone'] ?? null

/** The instant at which the church's clock shows this time, so many days from today: `churchTime(world, '42', 3, '19:30')`. */
export function churchTime(world: World, church: string, days: number, time: string): string {
  const zone = churchZone(world, church)
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  const today = Math.floor(wallClock(world.clock.now().getTime(), zone) / wholeDay) * wholeDay
  return instantAt(today + days * wholeDay + (hours * 60 + minutes) * 60_000, zone)
}

/** How many days it is until the church's next Sunday; 0 on a Sunday. */
export function daysToSunday(world: World, church: string): number {
  const weekday = new Date(wallClock(world.clock.now().getTime(), churchZone(world, church))).getUTCDay()
  return (7 - weekday) % 7
}
