import { skipToken, useQuery } from '@tanstack/react-query'
import { chatQueryClient } from './query_client'

/**
 * Lists that no request fills, each under a key. They lie in the cache, so they go when the person does. Until a list
 * is changed for the first time, the given initial one stands for it.
 */
export function localList<Item>(name: string) {
  const none: Item[] = []
  chatQueryClient.setQueryDefaults([name], { gcTime: Number.POSITIVE_INFINITY, structuralSharing: false })
  const read = (key: string, initial = none) => chatQueryClient.getQueryData<Item[]>([name, key]) ?? initial
  return {
    read,
    change(key: string, change: (items: Item[]) => Item[], initial = none): void {
      const before = read(key, initial)
      const after = change(before)
      if (before.length + after.length > 0) chatQueryClient.setQueryData([name, key], after)
    },
    useItems: (key: string, initial = none): Item[] =>
      useQuery<Item[]>({ queryKey: [name, key], queryFn: skipToken }).data ?? initial,
  }
}
