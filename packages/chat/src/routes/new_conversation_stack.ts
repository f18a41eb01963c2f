export { PlaceholderScreen as NewConversationStack } from './placeholder_screen'
