// The door "chat/components". Inside the package, import the files. The app needs none of it.
export { Conversations } from './conversations/conversations'
export { GroupConversations } from './conversations/group_conversations'
export * from './display'
