import { useEffect } from 'react'
import { useChatNavigation } from '../routes/chat_routes'

/** A conversation that a link has opened gets the list below it, so that back leads there. */
export function useEnsureConversationsRouteExists(chat_group_graph_id: string | undefined): void {
  const navigation = useChatNavigation()
  useEffect(() => {
    const state = navigation.getState()
    if (state.routes.some(({ name }) => name === 'Conversations')) return
    // The others keep their keys, or their screens would be built anew.
    const routes = [{ name: 'Conversations', params: { chat_group_graph_id } }, ...state.routes]
    navigation.dispatch({ type: 'RESET', payload: { ...state, routes, index: state.index + 1 } })
  }, [navigation, chat_group_graph_id])
}
