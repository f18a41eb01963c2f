import type { Resource } from '@/core-services/requests/json_api'
import { type CalendarDate, toCalendarDate } from '@/date-formatting/calendar_dates'
import { churchZone, inZone, type Moment } from '@/date-formatting/zoned_time'

/** How the calendar, or the signups, see the church. */
export type AreaOrganization = Resource<{ time_zone?: string | null }>

/** The zone in which an area's events happen: its own, else the church's, else the phone's. */
export const zoneOf = (organization: AreaOrganization | null | undefined): string =>
  nowIn(organization?.attributes?.time_zone ?? churchZone()).tz() ?? churchZone()

export const nowIn = (zone: string | null | undefined): Moment => inZone(new Date(), zone)

export const dayOf = (instant: string, zone: string): CalendarDate => toCalendarDate(inZone(instant, zone))

export const isReadable = (time: string | null | undefined): time is string => !Number.isNaN(Date.parse(time ?? ''))

/** For the formatter, which takes a missing end for none. */
export const readableEnd = (time: string | null | undefined) => (isReadable(time) ? time : undefined)
