import type { ComponentProps } from 'react'
import { View } from 'react-native'
import { useLastHeight } from '@/ui-foundation/last_height'
import { lazyView } from '@/ui-foundation/lazy_view'

/** That of three conversations under their heading. */
const usualHeight = 330

const LoadedConversations = lazyView(
  async () => (await import('./group_conversations')).AppGroupConversations,
  <View style={{ height: usualHeight }} />,
)

/** The first conversations of one group. It brings the chat's context along. */
export function GroupConversations(props: ComponentProps<typeof LoadedConversations>) {
  const { height, onLayout } = useLastHeight(`conversations of ${props.chat_group_graph_id}`, usualHeight)
  return <LoadedConversations heightWhileLoading={height} onLayout={onLayout} {...props} />
}
