import { useQueries, useQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import type { MemberResource } from '../../display/person'
import { newestApiClient } from '../../service/cache/published_client'
import { useApiGet } from '../../service/cache/single_reads'
import type { Conversation } from '../../service/conversations/conversation'
import { useApiClient } from '../../service/requests/api_client'
import {
  buildTeamAndPlanParams,
  checkIfConversationWithGroupExists,
  findOrCreateServicesConversation,
  type PlanId,
  servicesChatRequestArgs,
} from '../services_conversation'
import { useCreation } from './creation'

type Selection = { teamIds: number[]; planId: PlanId | undefined }

export function useTeamMembersForNewConversation({ teamIds, planId }: Selection) {
  const query = useApiGet<{ people?: Omit<MemberResource, 'type'>[] }>(
    servicesChatRequestArgs('people', buildTeamAndPlanParams(teamIds, planId)),
  )
  const people = query.data?.people
  return {
    ...query,
    members: useMemo(() => people?.map((person): MemberResource => ({ ...person, type: 'Member' })) ?? [], [people]),
  }
}

export function useFindOrCreateServicesConversation({
  teamIds,
  planId,
  onSuccess,
}: Selection & { onSuccess: (conversation: Conversation) => void }) {
  const clients = useApiClient()
  const { team_id, ...plan } = buildTeamAndPlanParams(teamIds, planId)
  const params = { ...(team_id && { team_id }), ...plan }
  const check = useQuery({
    queryKey: ['conversation-with-group-exists', params],
    queryFn: () => checkIfConversationWithGroupExists(newestApiClient(), params),
    enabled: teamIds.length > 0 || planId !== undefined,
  })
  return {
    ...useCreation((isWanted) => findOrCreateServicesConversation(clients, params, isWanted), onSuccess),
    selectionHasConversation: check.data ?? false,
    isLoadingConversationCheck: check.isLoading,
  }
}

export interface PlanOption {
  value: PlanId
  name: string
}

const fetchTeamPlans = (teamId: number) =>
  newestApiClient().services.get<{ plans?: (PlanOption | null)[] }>(
    servicesChatRequestArgs('plans', { team_id: String(teamId) }),
  )

/** The plans of these teams, each once. */
export function useTeamPlans({ teamIds }: { teamIds: number[] }) {
  const queries = useQueries({
    queries: teamIds.map((id) => ({ queryKey: ['plansForTeam', id], queryFn: () => fetchTeamPlans(id), retry: false })),
  })
  const plans = queries.flatMap(({ data }) => data?.data.plans ?? []).flatMap((plan) => plan ?? [])
  return {
    planOptions: plans.filter((plan, place) => plans.findIndex(({ value }) => value === plan.value) === place),
    isFetching: queries.some(({ isFetching }) => isFetching),
    isError: queries.some(({ isError }) => isError),
  }
}
