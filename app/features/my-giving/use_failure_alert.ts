import { useEffect } from 'react'
import { loadingErrorAlert } from '@/features/giving'

/** Whoever took a list that didn't load for an empty or a whole one would give a second time. */
export function useFailureAlert({ failure, isCutShort }: { failure: unknown; isCutShort: boolean }, message?: string) {
  useEffect(() => {
    if (failure || isCutShort) loadingErrorAlert(message, undefined, failure)
  }, [failure, isCutShort, message])
}
