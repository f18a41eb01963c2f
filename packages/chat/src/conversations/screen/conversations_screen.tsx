export { PlaceholderScreen as ConversationsScreen } from '../../routes/placeholder_screen'
