import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { readAgain } from '@/core-services/query-cache/held_answers'

/** Marks a read as outdated whenever the screen goes or is covered. */
export function useRefetchOnLeaving(path: string): void {
  useFocusEffect(useCallback(() => () => void readAgain([path]), [path]))
}
