import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'

/** Stands where a read has failed, and tells of it once. */
export function AfterFailure({ tell }: { tell: () => void }) {
  useOnceInFront(true, tell)
  return null
}
