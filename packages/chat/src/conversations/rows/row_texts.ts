import type { Conversation } from '../../service/conversations/conversation'
import { formatDatePreview } from '../../text/dates'

const INVITATION = 'Send your first message'

export const previewLine = ({ lastMessageAuthorName, lastMessageTextPreview }: Conversation): string =>
  lastMessageTextPreview ? [lastMessageAuthorName, lastMessageTextPreview].filter(Boolean).join(': ') : INVITATION

export function getConversationAccessibilityLabel(conversation: Conversation, showBadges: boolean): string {
  const { title, badges, muted, unreadCount, lastMessageCreatedAt, lastMessageAuthorName, lastMessageTextPreview } =
    conversation
  const badge = showBadges ? badges?.[0] : undefined
  const phrases = [
    `Select ${title}`,
    badge ? `for ${badge.cvnResourceType} ${badge.text ?? ''}` : '',
    muted ? 'Muted' : '',
    unreadCount > 0 ? `${unreadCount} unread messages` : '',
    lastMessageCreatedAt
      ? `Last message sent ${formatDatePreview(lastMessageCreatedAt)} from ${lastMessageAuthorName ?? ''} and says ${lastMessageTextPreview ?? ''}`
      : INVITATION,
  ]
  return phrases.join(', ').trim()
}
