import { holdData } from '@/core-services/query-cache/held_answers'
import { useReadBehind } from '@/core-services/query-cache/reads'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import { alertingRead } from '../service/alerting_read'
import { fetchStartDates } from '../service/giving_reads'
import type { DonationSchedule } from '../service/giving_records'

const keyOf = (schedule: DonationSchedule) => ['startDates', schedule]

/** The coming dates of a schedule. */
export function useStartDates(schedule: DonationSchedule) {
  const read = { key: keyOf(schedule), function: () => fetchStartDates(schedule) }
  const { data: dates = [], ...reading } = useReadBehind<CalendarDate[]>(alertingRead(read, 'start dates'))
  return { dates, ...reading }
}

export type StartDates = ReturnType<typeof useStartDates>

/** As they are by now, which is then shown, too. None where they can't be read. */
export async function readStartDates(schedule: DonationSchedule): Promise<CalendarDate[]> {
  const dates = await fetchStartDates(schedule).catch((): CalendarDate[] => [])
  if (dates.length > 0) holdData(keyOf(schedule), dates)
  return dates
}
