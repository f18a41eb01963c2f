import { useEffect } from 'react'
import { loadingErrorAlert } from '@/features/donations'

/** Whoever took a list that didn't load for an empty one would give a second time. */
export function useFirstPageAlert(
  { firstPageFailed, failure }: { firstPageFailed: boolean; failure: unknown },
  message?: string,
) {
  useEffect(() => {
    if (firstPageFailed) loadingErrorAlert(message, undefined, failure)
  }, [firstPageFailed, failure, message])
}
