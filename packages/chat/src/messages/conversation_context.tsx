import { createContext, type ReactNode, useContext, useMemo } from 'react'

/** Which conversation a screen shows, and which of its threads. */
interface ConversationPage {
  conversationId: string
  currentPageReplyRootId: string | null
}

const ConversationContext = createContext<ConversationPage>({ conversationId: '0', currentPageReplyRootId: null })

export const useConversationContext = () => useContext(ConversationContext)

export const pageKeyOf = ({ conversationId, currentPageReplyRootId }: ConversationPage): string =>
  currentPageReplyRootId ? `${conversationId}/threads/${currentPageReplyRootId}` : conversationId

export function ConversationContextProvider({
  conversationId,
  currentPageReplyRootId,
  children,
}: ConversationPage & { children: ReactNode }) {
  const page = useMemo(() => ({ conversationId, currentPageReplyRootId }), [conversationId, currentPageReplyRootId])
  return <ConversationContext value={page}>{children}</ConversationContext>
}
