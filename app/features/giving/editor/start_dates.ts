import { cache } from '@/core-services/query-cache/query_client'
import { useReadBehind } from '@/core-services/query-cache/reads'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import { alertingRead } from '../service/alerting_read'
import { fetchStartDates } from '../service/giving_reads'
import type { DonationSchedule } from '../service/giving_records'

const keyOf = (schedule: DonationSchedule) => ['startDates', schedule]

/** The coming dates of a schedule. */
export const useStartDates = (schedule: DonationSchedule) =>
  useReadBehind(alertingRead({ key: keyOf(schedule), function: () => fetchStartDates(schedule) }, 'start dates'))

/** As they are by now, which is then shown, too. None where they can't be read. */
export async function readStartDates(schedule: DonationSchedule): Promise<CalendarDate[]> {
  const dates = await fetchStartDates(schedule).catch((): CalendarDate[] => [])
  if (dates.length > 0) cache.setQueryData(keyOf(schedule), { data: dates })
  return dates
}
