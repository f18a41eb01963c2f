// Lists that are kept right without reading them again. A load writes what was true when it began, so what has changed
// since is changed again on its result.
import { type Query, type QueryKey, replaceEqualDeep } from '@tanstack/react-query'
import { recordsOf } from './paged_reads'
import { type Identified, type PagesData, updateAllRecordsInPagesData } from './pages_data'
import { chatQueryClient } from './query_client'

type Pages<Item> = PagesData<Item> | undefined
type Change<Item> = (data: Pages<Item>) => Pages<Item>

const queries = chatQueryClient.getQueryCache()

const changesDuringLoad = new WeakMap<Query, unknown[]>()

queries.subscribe((event) => {
  if (event.type === 'updated' && event.action.type === 'fetch') changesDuringLoad.delete(event.query)
})

export function changeList<Item>(list: Query, change: Change<Item>): void {
  const { data, fetchStatus } = list.state
  if (fetchStatus !== 'idle') changesDuringLoad.set(list, [...(changesDuringLoad.get(list) ?? []), change])
  // Not by `setQueryData`, which would pass for a load.
  if (data) list.setState({ data: change(data as Pages<Item>) })
}

/** A list's `structuralSharing`: what stands in the cache after a load. Equal records stay the same objects. */
export const afterLoadOf =
  <Item extends Identified>(queryKey: QueryKey) =>
  (before: unknown, loaded: unknown) => {
    const list = queries.find({ queryKey })
    const changes = ((list && changesDuringLoad.get(list)) ?? []) as Change<Item>[]
    if (list) changesDuringLoad.delete(list)
    const held = new Map(recordsOf(before as Pages<Item>).map((record) => [record.id, record]))
    return updateAllRecordsInPagesData({
      data: changes.reduce((data, change) => change(data), loaded as Pages<Item>),
      processRecord: (record) => replaceEqualDeep(held.get(record.id), record),
    })
  }
