import type { Options } from 'datetime-fmt/configuration'
import type { Resource } from '../requests/json_api'

/** Not from the date library: the start does without it. */
const phoneZone = () => Intl.DateTimeFormat().resolvedOptions().timeZone

/**
 * How dates and times are written for a church: as it has set it for the app, else as its record says. The phone's zone
 * stands in for one that the church doesn't name.
 */
export function dateFormatsOf(church: Resource | null, settings: Options | undefined): Options | undefined {
  if (!church) return undefined
  const { date_format, time_format, time_zone } = church.attributes
  const given = Object.entries(settings ?? {}).filter(([, value]) => value !== null)
  return {
    timeZone: time_zone || phoneZone(),
    ...(date_format && { dateFirst: date_format !== 'month_day' }),
    ...(time_format && { hour12: time_format !== 'twenty_four_hour' }),
    ...Object.fromEntries(given),
  }
}
