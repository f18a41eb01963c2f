import { pathSegment } from '@/core-services/requests/path_segment'

export const CHECK_INS_ROOT = '/check-ins/v2/'

/** `checkInsPath('events', id)`: every word stays one segment. */
export const checkInsPath = (...words: string[]) => CHECK_INS_ROOT + words.map(pathSegment).join('/')
