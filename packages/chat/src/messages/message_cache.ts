// The stored messages of a conversation: its main list, its threads, and those that were read singly.
// Every change gives the same when it is made twice: a thread's screen hears the same events as the screen below it.
import { matchQuery, type Query } from '@tanstack/react-query'
import { changeList } from '../service/cache/changes_during_load'
import {
  deleteRecordInPagesData,
  type PagesData,
  updateOrCreateRecordInPagesData,
  updateRecordInPagesData,
} from '../service/cache/pages_data'
import { chatQueryClient } from '../service/cache/query_client'
import { conversationPath } from '../service/conversations/conversation_requests'
import type { ApiResource } from '../service/requests/documents'
import { editTime, type Message } from './message'
import { getMessageQueryKey, getMessagesQueryKey, getMessagesRequestArgs } from './message_requests'

type Pages = PagesData<Message> | undefined

const queries = chatQueryClient.getQueryCache()

const isList = (query: Query) => /\/(messages|replies)$/.test(String(query.queryKey[0]))

const ofConversation = (conversation_id: string) => {
  const { url } = getMessagesRequestArgs({ conversation_id })
  return (query: Query) => String(query.queryKey[0]).startsWith(url)
}

const listsOf = (conversationId: string) =>
  queries.findAll({ predicate: ofConversation(conversationId) }).filter(isList)

const changeSingle = (conversation_id: string, messageId: string, change: (current: Message) => Message) =>
  chatQueryClient.setQueryData<ApiResource<Message>>(
    getMessageQueryKey({ conversation_id, messageId }),
    (held) => held && { ...held, data: change(held.data) },
  )

/** Wherever it is held. */
export function updateMessage(conversation_id: string, id: string, change: (current: Message) => Message): void {
  const processRecord = (_: unknown, current: Message) => change(current)
  for (const list of listsOf(conversation_id)) {
    changeList<Message>(list, (data) => updateRecordInPagesData({ data, record: { id }, processRecord }))
  }
  changeSingle(conversation_id, id, change)
}

/** Events know nothing of reactions. One that a newer correction has overtaken changes nothing. */
export function laidOver(record: Message, current?: Message): Message {
  if (!current) return record
  return editTime(record) < editTime(current)
    ? current
    : { ...current, ...record, reactionCounts: current.reactionCounts }
}

/** Into the main list, and into that of its thread. */
export function insertMessage(conversation_id: string, record: Message): void {
  const keys = [null, record.replyRootId].map((reply_root_id) =>
    getMessagesQueryKey({ conversation_id, reply_root_id }),
  )
  for (const list of listsOf(conversation_id)) {
    if (!keys.some((queryKey) => matchQuery({ queryKey, exact: true }, list))) continue
    changeList<Message>(list, (data) => updateOrCreateRecordInPagesData({ data, record, processRecord: laidOver }))
  }
}

export function removeMessage(conversation_id: string, id: string): void {
  const gone = { deletedAt: new Date().toISOString(), replyRootId: id }
  const ownThread = getMessagesRequestArgs({ conversation_id, reply_root_id: id }).url
  for (const list of listsOf(conversation_id)) {
    // Whoever answers it sees to what.
    const isThread = list.queryKey[0] === ownThread
    changeList<Message>(list, (data) =>
      isThread
        ? updateRecordInPagesData({ data, record: { id }, processRecord: (_, current) => ({ ...current, ...gone }) })
        : deleteRecordInPagesData({ data, record: { id } }),
    )
  }
  // Answers to it still show its preview.
  changeSingle(conversation_id, id, (current) => ({ ...current, ...gone }))
}

const listedMessages = (conversationId: string): Message[] =>
  listsOf(conversationId)
    .flatMap(({ state }) => (state.data as Pages)?.pages ?? [])
    .flatMap((page) => page.data)

export const findListedMessage = (conversationId: string, id: string): Message | undefined =>
  listedMessages(conversationId).find((record) => record.id === id)

export const newestListedId = (conversationId: string): string =>
  listedMessages(conversationId)
    .map(({ id }) => id)
    .sort()
    .at(-1) ?? ''

/** Once the loads that run have ended: until when the lists know of messages, and when the shown ones were read. */
export async function timesOfLists(conversationId: string): Promise<{ listedUntil: number; readAt: number }> {
  const lists = listsOf(conversationId)
  await Promise.allSettled(lists.map(({ promise }) => promise))
  const shown = lists.filter((list) => list.isActive())
  return {
    listedUntil: Math.max(0, ...listedMessages(conversationId).map(({ createdAt }) => Date.parse(createdAt) || 0)),
    readAt: Math.min(...shown.map(({ state }) => state.dataUpdatedAt)),
  }
}

/** What is shown is read again. */
export const reloadMessages = (conversationId: string) =>
  chatQueryClient.invalidateQueries({ predicate: ofConversation(conversationId) })

/** Nobody hears the conversation's events any more, and the next visit shall not read every page again. */
export function leaveConversation(conversationId: string): void {
  const path = `${conversationPath(conversationId)}/`
  const isOfIt = ({ queryKey }: Query) => `${queryKey[0]}/`.startsWith(path)
  for (const query of queries.findAll({ type: 'inactive', predicate: isOfIt })) {
    // What is still on its way would pass for new at the next visit.
    query.cancel({ silent: true })
    const data = isList(query) && (query.state.data as Pages)
    query.setState({
      fetchStatus: 'idle',
      ...(data && { data: { pages: data.pages.slice(0, 1), pageParams: data.pageParams.slice(0, 1) } }),
    })
    query.invalidate()
  }
}
