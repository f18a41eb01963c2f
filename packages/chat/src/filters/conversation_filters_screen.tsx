export { PlaceholderScreen as ConversationFiltersScreen } from '../routes/placeholder_screen'
export const ConversationFiltersScreenOptions = {}
