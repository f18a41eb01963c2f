import { useIsFocused } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import { DefaultLoading } from '../display/default_loading'
import { buildTeamAndPlanParams, findOrCreateServicesConversation } from '../new-conversation/services_conversation'
import { type ChatScreenProps, useChatNavigation } from '../routes/chat_routes'
import { newestApiClient } from '../service/cache/published_client'

/** Finds or makes the conversation of some teams, and gives its place to it. */
export function TeamConversationScreen({ route }: ChatScreenProps<'TeamConversation'>) {
  const { team_ids, plan_id } = route.params ?? {}
  const navigation = useChatNavigation()
  const { data: conversation } = useQuery({
    queryKey: ['team-conversation', team_ids, plan_id],
    queryFn: () => findOrCreateServicesConversation(newestApiClient(), buildTeamAndPlanParams(team_ids, plan_id)),
    // It may create something: once a visit, and never again by itself.
    retry: false,
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: 0,
    throwOnError: true,
  })
  // `replace` takes the screen in front. By now that may be another conversation.
  const isInFront = useIsFocused()
  useEffect(() => {
    if (isInFront && conversation?.id)
      navigation.replace('Conversation', { conversation_id: conversation.id, title: conversation.title })
  }, [navigation, isInFront, conversation])
  return <DefaultLoading />
}
