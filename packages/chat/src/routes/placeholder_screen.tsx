import { ChatBlankState } from '../display/blank_state'

/** Stands in for a screen that isn't built yet. */
export const PlaceholderScreen = ({ route }: { route: { name: string; params?: object | undefined } }) => (
  <ChatBlankState.Root>
    <ChatBlankState.Heading>{route.name}</ChatBlankState.Heading>
    <ChatBlankState.Text>{JSON.stringify(route.params ?? {})}</ChatBlankState.Text>
  </ChatBlankState.Root>
)
