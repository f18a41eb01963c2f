import { heldData, holdData } from '@/core-services/query-cache/held_answers'
import { useReadBehind } from '@/core-services/query-cache/reads'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import { alertingRead } from '../service/alerting_read'
import { fetchStartDates } from '../service/giving_reads'
import type { DonationSchedule } from '../service/giving_records'

const keyOf = (schedule: DonationSchedule) => ['startDates', schedule]

/** The coming dates of a schedule. */
export function useStartDates(schedule: DonationSchedule) {
  const key = keyOf(schedule)
  const { data: dates = [], refetch } = useReadBehind<CalendarDate[]>(
    alertingRead({ key, function: () => fetchStartDates(schedule) }, 'start dates'),
  )
  /** Reads them again where there are none. Whether there are any then. */
  async function ensureDates(): Promise<boolean> {
    if (dates.length === 0) await refetch()
    return !!heldData<CalendarDate[]>(key)?.length
  }
  return { dates, ensureDates }
}

/** As they are by now, which is then shown, too. None where they can't be read. */
export async function readStartDates(schedule: DonationSchedule): Promise<CalendarDate[]> {
  const dates = await fetchStartDates(schedule).catch((): CalendarDate[] => [])
  if (dates.length > 0) holdData(keyOf(schedule), dates)
  return dates
}
