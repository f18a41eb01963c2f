/** What a conversation belongs to: "Group" "Alpha" of the area "Groups". */
export interface ConversationBadge {
  appName: string
  cvnResourceType: string
  text?: string | null
}

/** A group or team as the chat knows it. Its id is a graph id. */
export interface ChatGroup {
  id: string
  name: string
  sourceAppName?: string
  sourceType?: string
  links?: Record<string, string | undefined>
}

export interface MemberAbility {
  canUpdate: boolean
  canDelete: boolean
  leader: boolean
  canReply: boolean
  canDeleteNonAuthoredMessages: boolean
}

export interface Conversation {
  id: string
  title: string
  createdAt: string
  lastMessageAuthorName?: string | null
  /** Null in a conversation without messages. */
  lastMessageCreatedAt?: string | null
  lastMessageTextPreview?: string | null
  previewAvatarUrls?: string[] | null
  muted: boolean
  unreadCount: number
  repliesDisabled?: boolean
  badges?: ConversationBadge[]
  groups?: ChatGroup[]
  memberAbility?: MemberAbility
  /** How far the others have read. */
  latestReadMessageSortKey?: string | null
  /** How far the person has. */
  conversationMembership?: { lastReadMessageSortKey?: string | null }
  /** Set on the phone, when the conversation is destroyed while it is open. */
  deleted?: boolean
}

/** Those without messages first, then the newest. */
export function sortByLastMessage(conversations: Conversation[]): Conversation[] {
  const isEmpty = (one: Conversation) => Number(!one.lastMessageCreatedAt)
  const time = (one: Conversation) => one.lastMessageCreatedAt || one.createdAt
  return [...conversations].sort(
    (a, b) => isEmpty(b) - isEmpty(a) || Number(time(b) > time(a)) - Number(time(b) < time(a)),
  )
}
