import type { ComponentProps } from 'react'
import { View } from 'react-native'
import { lazyView } from '@/ui-foundation/lazy_view'

/** That of three conversations under their heading: what stands below them shouldn't move when they come. */
const heightWhileLoading = 330

const LoadedConversations = lazyView(
  async () => (await import('./group_conversations')).AppGroupConversations,
  <View style={{ height: heightWhileLoading }} />,
)

/** The first conversations of one group. It brings the chat's context along. */
export const GroupConversations = (props: ComponentProps<typeof LoadedConversations>) => (
  <LoadedConversations heightWhileLoading={heightWhileLoading} {...props} />
)
