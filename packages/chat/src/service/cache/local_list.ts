import { skipToken, useQuery } from '@tanstack/react-query'
import { chatQueryClient } from './query_client'

/** A list for each conversation that no request fills. It lies in the cache, so it goes when the person does. */
export function localList<Item>(name: string) {
  const none: Item[] = []
  chatQueryClient.setQueryDefaults([name], { gcTime: Number.POSITIVE_INFINITY, structuralSharing: false })
  const read = (conversationId: string) => chatQueryClient.getQueryData<Item[]>([name, conversationId]) ?? none
  return {
    read,
    change(conversationId: string, change: (items: Item[]) => Item[]): void {
      const before = read(conversationId)
      const after = change(before)
      if (before.length + after.length > 0) chatQueryClient.setQueryData([name, conversationId], after)
    },
    useItems: (conversationId: string): Item[] =>
      useQuery<Item[]>({ queryKey: [name, conversationId], queryFn: skipToken }).data ?? none,
  }
}
