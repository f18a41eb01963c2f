// Keeps the loaded lists right without reading them again, whatever their filter.
import type { Query } from '@tanstack/react-query'
import { currentPersonId } from '../gate/current_person'
import { readWhenAsked } from '../service/cache/asked_reads'
import { changeList } from '../service/cache/changes_during_load'
import { getNextPageParam } from '../service/cache/paged_reads'
import {
  deleteRecordInPagesData,
  type PagesData,
  updateAllRecordsInPagesData,
  updateOrCreateRecordInPagesData,
  updateRecordInPagesData,
} from '../service/cache/pages_data'
import { newestApiClient } from '../service/cache/published_client'
import { chatQueryClient } from '../service/cache/query_client'
import { readAnew } from '../service/cache/read_anew'
import type { Conversation } from '../service/conversations/conversation'
import {
  CONVERSATIONS_PATH,
  conversationPath,
  conversationShape,
  isUnfiltered,
} from '../service/conversations/conversation_requests'
import { isGone } from '../service/requests/response_error'
import { filterKindOf } from './filters/filter_rules'

type Pages = PagesData<Conversation> | undefined
type Patch = Partial<Conversation> & { id: string }
type Named = { id?: string | undefined }

const lists = () => chatQueryClient.getQueryCache().findAll({ queryKey: [CONVERSATIONS_PATH] })

function changeLists(change: (data: Pages) => Pages): void {
  for (const list of lists()) changeList(list, change)
}

/** The shown ones are read again. */
export const invalidateConversationLists = readWhenAsked(() => readAnew({ queryKey: [CONVERSATIONS_PATH] }))

/** The others are read when they are shown. */
const readListAnew = readWhenAsked((list: Query) => readAnew({ queryKey: list.queryKey }))

const merge = (patch: Patch, current?: Conversation) => ({ ...current, ...patch }) as Conversation

const update = (record: Patch): void =>
  changeLists((data) => updateRecordInPagesData({ data, record, processRecord: merge }))

const destroy = ({ id }: Named): void => {
  if (id) changeLists((data) => deleteRecordInPagesData({ data, record: { id } }))
}

const holds = ({ state }: Query, id: string) =>
  Boolean((state.data as Pages)?.pages.some((page) => page.data.some((one) => one.id === id)))

const isComplete = ({ state }: Query) => {
  const lastPage = (state.data as Pages)?.pages.at(-1)
  return Boolean(lastPage && !getNextPageParam(lastPage))
}

const areaOf = (name: string | undefined) => filterKindOf({ group_source_app_name: name })

/** Of one group's list only the service knows what belongs to it, but nothing of another area does. */
function mayHold({ queryKey }: Query, { badges = [] }: Conversation): boolean {
  const { group, group_source_app_name } = queryKey[1] as Record<string, string | undefined>
  return badges.length === 0 || badges.some(({ appName }) => areaOf(appName) === areaOf(group || group_source_app_name))
}

/** Those that an event has called new. Others without a message are hidden from all but their maker. */
const created = new Set<string>()

/** The news have moved it to the first page, which a list that has grown beyond that doesn't read again. */
function putIn(record: Conversation): void {
  const isNew = created.delete(record.id)
  const isListed = isNew || Boolean(record.lastMessageCreatedAt)
  for (const list of lists()) {
    const isWhole = isUnfiltered(list.queryKey)
    const change = isWhole && isListed ? updateOrCreateRecordInPagesData : updateRecordInPagesData
    changeList<Conversation>(list, (data) => change({ data, record, processRecord: merge }))
    if (!isWhole && !holds(list, record.id) && (isNew || !isComplete(list)) && mayHold(list, record)) readListAnew(list)
  }
}

const fetchUpdate = readWhenAsked(async (id: string) => {
  const asker = currentPersonId()
  try {
    const { data } = await newestApiClient().chat.get<Conversation>({
      url: conversationPath(id),
      data: conversationShape,
    })
    // Whoever has signed in meanwhile may not be in it.
    if (currentPersonId() === asker) putIn(data)
  } catch (failure) {
    if (isGone(failure) && !created.has(id)) destroy({ id })
    // The lists' own reads try again, and may know what was made a moment ago.
    else invalidateConversationLists()
  }
})

export const conversationsCache = {
  update,
  updateAll: (fields: Partial<Conversation>): void =>
    changeLists((data) =>
      updateAllRecordsInPagesData({ data, processRecord: (current) => ({ ...current, ...fields }) }),
    ),
  destroy,
  fetchUpdate({ id }: Named): void {
    if (id) fetchUpdate(id)
  },
  fetchCreate({ id }: Named): void {
    if (!id) return
    created.add(id)
    fetchUpdate(id)
  },
}
