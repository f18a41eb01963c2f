import { ChatProvider, type ChatProviderValue, chatQueryClient } from 'chat/core'
import { type ReactNode, useEffect } from 'react'
import { kwInitialRoutes } from '@/core-services/app-state/initial_routes'
import { gifSearchKeys } from '@/core-services/app-state/settings'
import { useEnvironment } from '@/core-services/live/environment_manager'
import { repeatMissedRereads } from '@/core-services/query-cache/missed_rereads'
import { LoginManager } from '@/core-services/session/login_manager'
import { operatingSystem } from '@/platform/device/operating_system'
import { configureChat } from './chat_setup'
import { useChatThemeOverride } from './chat_theme'
import { useChatToken, useTokenRenewal } from './chat_token'

configureChat()

const onAgeDisqualification = () => LoginManager.endCurrentLogin(kwInitialRoutes.underageLogout)

/** Tells the package where, as whom and in which colours it chats. */
export function ChatContextProvider({ children }: { children: ReactNode }) {
  const { environment } = useEnvironment()
  const token = useChatToken()
  useEffect(() => repeatMissedRereads(chatQueryClient), [])
  const value: ChatProviderValue = {
    edgeToEdge: true,
    env: environment === 'jest' ? 'production' : environment,
    token,
    tokenType: 'KirkwayOauth',
    theme: useChatThemeOverride(),
    giphyApiKey: gifSearchKeys[operatingSystem],
    onAgeDisqualification,
    onUnauthorizedResponse: useTokenRenewal(token),
  }
  return <ChatProvider value={value}>{children}</ChatProvider>
}
