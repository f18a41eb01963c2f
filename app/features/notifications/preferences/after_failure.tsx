import { useOnceInFront } from '../use_once_in_front'

/** Stands where a read has failed, and tells of it once. */
export function AfterFailure({ tell }: { tell: () => void }) {
  useOnceInFront(tell)
  return null
}
