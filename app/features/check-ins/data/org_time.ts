import { useCurrentOrganization } from '@/core-services/session/session_context'
import { inZone } from '@/date-formatting/zoned_time'

type Instant = string | number | null | undefined

/** In the church's zone; in the phone's, where the church names none. */
export function useOrgFormattedTime(time: Instant, pattern: string): string {
  const { attributes } = useCurrentOrganization()
  return inZone(time ?? undefined, attributes?.['time_zone']).format(pattern)
}

/** "9:05am" */
export const useOrgFormattedStartTime = (time: Instant) => useOrgFormattedTime(time, 'h:mma')

/** "Sunday, March 2", and nothing for today. */
export function useOrgFormattedPastDay(time: Instant): string | undefined {
  const pattern = 'dddd, MMMM D'
  const day = useOrgFormattedTime(time, pattern)
  return day === useOrgFormattedTime(undefined, pattern) ? undefined : day
}
