import { readWhenAsked } from '../service/cache/asked_reads'
import { chatQueryClient } from '../service/cache/query_client'
import { useApiGet, useSuspenseGet } from '../service/cache/single_reads'
import type { ApiResource } from '../service/requests/documents'
import { getRequestQueryKey, type RequestArgs } from '../service/requests/request_args'

export const AgeQualificationStatus = {
  QUALIFIED: 'qualified',
  DISQUALIFIED: 'disqualified',
  UNKNOWN: 'unknown',
} as const

/** The signed-in person, as the chat knows them. */
export interface ChatPersonRecord {
  id: string
  name: string
  avatar?: string | undefined
  canChat: boolean
  unreadCount: number
  ageQualificationStatus?: string | null
}

/** In capitals or not: with a word that isn't known here a child would get in. */
export const ageStatusOf = (person: ChatPersonRecord | undefined) => person?.ageQualificationStatus?.toLowerCase()

export const currentPersonRequestArgs: RequestArgs = {
  url: '/me',
  data: {
    fields: {
      Person: ['id', 'name', 'avatar', 'can_chat', 'unread_count', 'cvn_chat_enabled', 'age_qualification_status'],
    },
  },
}

export const currentPersonQueryKey = getRequestQueryKey(currentPersonRequestArgs)

const MINUTE = 60_000

export const useChatCurrentPerson = (): ChatPersonRecord =>
  useSuspenseGet<ChatPersonRecord>(currentPersonRequestArgs, { staleTime: 5 * MINUTE, gcTime: 30 * MINUTE }).data

type Patch = Partial<ChatPersonRecord>

/** Whose chat it is, as far as that is known. */
export const currentPersonId = (): string | undefined =>
  chatQueryClient.getQueryData<ApiResource<ChatPersonRecord>>(currentPersonQueryKey)?.data.id

const currentPersonCache = {
  update(patch: Patch, merge = (person: ChatPersonRecord, changes: Patch) => ({ ...person, ...changes })): void {
    chatQueryClient.setQueryData<ApiResource<ChatPersonRecord>>(
      currentPersonQueryKey,
      (held) => held && { ...held, data: merge(held.data, patch) },
    )
  },
  invalidate: readWhenAsked(() => chatQueryClient.invalidateQueries({ queryKey: currentPersonQueryKey })),
}

export const useCurrentPersonCache = () => currentPersonCache

/** False while the person is being read. */
export const useQualifiedByAge = (): boolean =>
  ageStatusOf(useApiGet<ChatPersonRecord>(currentPersonRequestArgs).data) === AgeQualificationStatus.QUALIFIED

/** True until the person is known not to qualify: a route that is missing meanwhile would lose the way to it. */
export function useMayQualifyByAge(): boolean {
  const { data: person } = useApiGet<ChatPersonRecord>(currentPersonRequestArgs)
  return !person || ageStatusOf(person) === AgeQualificationStatus.QUALIFIED
}
