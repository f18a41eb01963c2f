import { pathSegment } from '@/core-services/requests/path_segment'

/** Where the notifications area keeps what belongs to one person. */
export const personPath = (personId: string) => `/notifications/v2/people/${pathSegment(personId)}`
