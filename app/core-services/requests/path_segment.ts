/** Ends wherever a record ends that the service doesn't have. */
class NoSuchRecord extends Error {
  readonly status = 404
}

/**
 * Makes one segment of a path out of a value from outside (an id or a slug that a link, a page or a push gives), so
 * that it can't lead to another place of the service.
 */
export function pathSegment(value: string | number): string {
  const text = String(value)
  if (text === '' || text === '.' || text === '..') throw new NoSuchRecord(`"${text}" is no segment of a path`)
  return encodeURIComponent(text)
}

/** As `pathSegment`, for an id that may be missing or unfit: it then gives nothing. */
export function segmentOf(id: unknown): string | undefined {
  if (typeof id !== 'string' && typeof id !== 'number') return undefined
  try {
    return pathSegment(id)
  } catch {
    return undefined
  }
}

export { decodePart } from '../monitoring/address_for_log'
