import { useCurrentOrganization } from '@/core-services/session/session_context'
import { inZone } from '@/date-formatting/zoned_time'

type Instant = string | null | undefined

/** In the church's zone; in the phone's, where the church names none. */
export function useOrgFormattedTime(time: Instant, pattern: string): string {
  const { attributes } = useCurrentOrganization()
  return inZone(time ?? undefined, attributes?.['time_zone']).format(pattern)
}

/** "9:05am" */
export const useOrgFormattedStartTime = (time: Instant) => useOrgFormattedTime(time, 'h:mma')
