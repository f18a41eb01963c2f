import { date } from 'datetime-fmt'
import type { CalendarDate } from '@/date-formatting/calendar_dates'

/** Month and day in the church's order. The directory never tells a year. */
export const dateText = (day: CalendarDate): string => date(day, { style: 'standard', year: false })
