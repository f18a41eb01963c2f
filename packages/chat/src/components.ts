// The door "chat/components". Inside the package, import the files.
export { Conversations } from './conversations/conversations'
export { GroupConversations } from './conversations/group_conversations'
export * from './display'
