// Changes to the pages of a cached list. Each gives new pages, in which untouched records stay the same objects.
import type { InfiniteData } from '@tanstack/react-query'
import type { ApiCollection } from '../requests/documents'

export interface Identified {
  id: string | number
}

export type PagesData<Item> = InfiniteData<ApiCollection<Item>>

interface Change<Item, Given> {
  data: PagesData<Item> | undefined
  record: Given
  /** Gives what is to stand in the list. Without one, that is the given record. */
  processRecord?: (record: Given, current?: Item) => Item
}

const asGiven = <Item>(record: unknown) => record as Item

const changePages = <Item>(data: PagesData<Item> | undefined, change: (records: Item[], page: number) => Item[]) =>
  data && { ...data, pages: data.pages.map((page, index) => ({ ...page, data: change(page.data, index) })) }

export const addRecordInPagesData = <Item, Given = Item>({
  data,
  record,
  processRecord = asGiven,
}: Change<Item, Given>) =>
  changePages(data, (records, page) => (page === 0 ? [processRecord(record), ...records] : records))

export const deleteRecordInPagesData = <Item extends Identified, Given extends Identified = Item>({
  data,
  record,
  matchFn = (current, given) => current.id === given.id,
}: Omit<Change<Item, Given>, 'processRecord'> & { matchFn?: (current: Item, record: Given) => boolean }) =>
  changePages(data, (records) => records.filter((current) => !matchFn(current, record)))

export const updateAllRecordsInPagesData = <Item>({
  data,
  processRecord = asGiven,
}: {
  data: PagesData<Item> | undefined
  processRecord?: (record: Item) => Item
}) => changePages(data, (records) => records.map((current) => processRecord(current)))

export const updateRecordInPagesData = <Item extends Identified, Given extends Identified = Item>({
  data,
  record,
  processRecord = asGiven,
}: Omit<Change<Item, Given>, 'processRecord'> & { processRecord?: (record: Given, current: Item) => Item }) =>
  updateAllRecordsInPagesData({
    data,
    processRecord: (current) => (current.id === record.id ? processRecord(record, current) : current),
  })

export function updateOrCreateRecordInPagesData<Item extends Identified, Given extends Identified = Item>(
  change: Change<Item, Given>,
) {
  const isKnown = change.data?.pages.some((page) => page.data.some(({ id }) => id === change.record.id))
  return isKnown ? updateRecordInPagesData(change) : addRecordInPagesData(change)
}
