import { useEffect } from 'react'
import { loadingErrorAlert } from '@/features/giving'

/** Whoever took a list that didn't load for an empty or a whole one would give a second time. */
export function useFailureAlert({ failure }: { failure: unknown }, message?: string) {
  useEffect(() => {
    if (failure) loadingErrorAlert(message, undefined, failure)
  }, [failure, message])
}
