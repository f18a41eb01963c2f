// The app never names the recipients to the chat: their area hands out a payload, which is passed on unread.
import type { Conversation } from '../service/conversations/conversation'
import { CONVERSATIONS_PATH, conversationPath } from '../service/conversations/conversation_requests'
import type { ApiClient } from '../service/requests/api_client'
import { throwResponseError } from '../service/requests/response_error'

export type PlanId = number | string

type TeamAndPlanParams = { team_id?: string; plan_id?: PlanId }

export const buildTeamAndPlanParams = (
  teamIds: readonly (number | string)[] = [],
  planId?: PlanId,
): TeamAndPlanParams => ({
  team_id: teamIds.join(','),
  ...(planId !== undefined && { plan_id: planId }),
})

/** The Didivizo area answers everything through one record, an attribute at a time. */
export const servicesChatRequestArgs = (attribute: string, params: TeamAndPlanParams = {}) =>
  ({ url: '/chat', data: { ...params, fields: { Chat: [attribute] } }, app: 'services' }) as const

export const getGroupIdsFromServices = (clients: ApiClient, params: TeamAndPlanParams) =>
  clients.services.get<{ groupIdentifiers?: string[] | null }>(servicesChatRequestArgs('group_identifiers', params))

export const fetchServicesPayload = (clients: ApiClient, params: TeamAndPlanParams) =>
  clients.services.get<{ payload: unknown }>(servicesChatRequestArgs('payload', params))

export const findConversationWithExactTeams = (clients: ApiClient, groupIds: string[]) =>
  clients.chat.get<Conversation[]>({
    url: CONVERSATIONS_PATH,
    data: {
      fields: { Conversation: ['stream_channel', 'title'] },
      filter: 'with_exact_groups',
      gids: groupIds.join(','),
    },
  })

export const findExactTeamConversation = findConversationWithExactTeams

export type IsWanted = () => boolean

/** One that is no longer wanted is taken back: it would stand empty above all others. */
export async function createConversation({ chat }: ApiClient, payload: unknown, isWanted: IsWanted) {
  if (!isWanted()) throw new Error('The conversation was given up')
  const { data } = await chat.post<Conversation>({
    url: CONVERSATIONS_PATH,
    data: { data: { type: 'Conversation', attributes: { payload } } },
  })
  if (!isWanted() && !data.lastMessageCreatedAt) await chat.delete({ url: conversationPath(data.id) })
  return data
}

async function findServicesConversation(clients: ApiClient, params: TeamAndPlanParams) {
  const { groupIdentifiers } = (await getGroupIdsFromServices(clients, params)).data
  if (!groupIdentifiers?.length) return undefined
  return (await findConversationWithExactTeams(clients, groupIdentifiers)).data[0]
}

export const checkIfConversationWithGroupExists = async (clients: ApiClient, params: TeamAndPlanParams) =>
  Boolean(await findServicesConversation(clients, params))

/** A lookup that fails is a failure: taken for "none", it would make a second conversation of the same teams. */
export async function findOrCreateServicesConversation(
  clients: ApiClient,
  params: TeamAndPlanParams,
  isWanted: IsWanted = () => true,
): Promise<Conversation> {
  try {
    const found = await findServicesConversation(clients, params)
    if (found?.id) return found
    const { payload } = (await fetchServicesPayload(clients, params)).data
    return await createConversation(clients, payload, isWanted)
  } catch (failure) {
    return throwResponseError(failure)
  }
}
