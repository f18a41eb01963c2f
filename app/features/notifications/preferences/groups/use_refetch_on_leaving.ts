import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { useApiRefetch } from '@/core-services/query-cache/cache_hooks'

/** Marks a read as outdated whenever the screen goes or is covered. */
export function useRefetchOnLeaving(path: string): void {
  const refetch = useApiRefetch(path)
  useFocusEffect(useCallback(() => () => void refetch(), [refetch]))
}
