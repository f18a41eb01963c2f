// The one door to the date library. It is large: nothing that the first screen needs may import this file.
import type { Moment, MomentInput } from 'moment-timezone'
// Not the library's shorter data, which end in 2030: from then on they tell every summer time an hour early.
import world from 'moment-timezone/data/packed/latest.json'
import moment from 'moment-timezone/moment-timezone'

const isNamed = (name: string) => (entry: string) => entry.startsWith(`${name}|`)

/** Adds a zone when it is first asked for: all of them would cost a phone more than the screen that shows the date. */
function learn(name: unknown): void {
  if (typeof name !== 'string' || known.has(name)) return
  known.add(name)
  const link = world.links.find((entry) => entry.endsWith(`|${name}`))
  const zone = world.zones.find(isNamed(link?.split('|')[0] ?? name))
  if (zone) tz.add(zone)
  if (link) tz.link(link)
}
const known = new Set<string>()

const { tz } = moment
const zoned = (...args: unknown[]): Moment => {
  learn(args.at(-1))
  return Reflect.apply(tz, moment, args)
}

export default Object.assign(moment, {
  tz: Object.assign(zoned, tz, {
    zone(name: string) {
      learn(name)
      return tz.zone(name)
    },
  }),
})

let zoneOfPhone: string | undefined

/** By its name, such as "America/Chicago". To ask the phone takes as long as to format a date. */
export function phoneZone(): string {
  if (!zoneOfPhone) {
    learn(Intl.DateTimeFormat().resolvedOptions().timeZone)
    zoneOfPhone = tz.guess(true)
  }
  return zoneOfPhone
}

/** People travel: to be called whenever the app comes back to the front. */
export function forgetPhoneZone(): void {
  zoneOfPhone = undefined
}
export type { Moment, MomentInput }
