import type { Optional } from 'brindo/primitives'
import { createContext, type ReactNode, useContext, useMemo } from 'react'
import { type ChatTheme, defaultTheme } from '../theme/default_theme'
import { ChatThemeContext } from '../theme/theme_context'
import { type CreateChatThemeProps, useCreateChatTheme } from './create_theme'
import { type ChatToken, type NextToken, Session } from './session'

interface Settings {
  env: string
  token: ChatToken
  /** Without one there is no search for GIFs. */
  giphyApiKey: string
  onUnauthorizedResponse: NextToken
}

interface ChatContextValue extends Optional<Settings> {
  session: Session
  theme: ChatTheme
  edgeToEdge: boolean
  onAgeDisqualification: (church: { contactEmail: string }) => void
}

export type ChatProviderValue = Optional<
  Settings &
    Pick<ChatContextValue, 'edgeToEdge' | 'onAgeDisqualification'> & { tokenType: string; theme: CreateChatThemeProps }
>

const nothing = () => {}

export const ChatContext = createContext<ChatContextValue>({
  session: new Session(),
  theme: defaultTheme('light'),
  edgeToEdge: true,
  onAgeDisqualification: nothing,
  onUnauthorizedResponse: async () => undefined,
})

export const useChatContext = (): ChatContextValue => useContext(ChatContext)

export function ChatProvider({ value, children }: { value: ChatProviderValue; children: ReactNode }) {
  const { env, token, tokenType, giphyApiKey, onUnauthorizedResponse } = value
  const { edgeToEdge = true, onAgeDisqualification = nothing } = value
  const theme = useCreateChatTheme(value.theme)
  const session = useMemo(() => new Session({ env, token, type: tokenType }), [env, token, tokenType])
  const context = useMemo(
    () => ({ env, token, session, theme, giphyApiKey, edgeToEdge, onAgeDisqualification, onUnauthorizedResponse }),
    [env, token, session, theme, giphyApiKey, edgeToEdge, onAgeDisqualification, onUnauthorizedResponse],
  )
  return (
    <ChatContext value={context}>
      <ChatThemeContext value={theme}>{children}</ChatThemeContext>
    </ChatContext>
  )
}
