import { pathSegment } from '@/core-services/requests/path_segment'

/** Where the notifications area keeps what belongs to one person. */
export const personPath = (personId: string) => `/notifications/v2/people/${pathSegment(personId)}`

/** As `pathSegment`, for an id that may be missing or unfit: it then gives nothing. */
export function segmentOf(id: unknown): string | undefined {
  if (typeof id !== 'string' && typeof id !== 'number') return undefined
  try {
    return pathSegment(id)
  } catch {
    return undefined
  }
}
