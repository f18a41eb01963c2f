// The door "chat/utils". Inside the package, import the files. The app needs none of it.

export * from './host/adapter_kinds'
export * from './host/adapters'
export { Session } from './host/session'
export * from './messages/attachments_for_create'
export * from './service/cache/pages_data'
export { destructureChatGroupGraphId } from './service/conversations/chat_groups'
export { ChatUri } from './service/requests/chat_uri'
export { Client } from './service/requests/client'
export { assertKeysAreNumbers } from './text/numbers'
export { chatPluralize } from './text/pluralize'
export * from './theme/constants'
export { defaultTheme } from './theme/default_theme'
