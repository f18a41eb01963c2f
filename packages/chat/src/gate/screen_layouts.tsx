import { type ReactNode, Suspense } from 'react'
import { DefaultLoading } from '../display/default_loading'
import ChatErrorBoundary from '../display/error_boundary'
import { chatHost } from '../host/host'
import { ChatAccessGate, type GateProps } from './chat_access_gate'

export const ScreenLayout = ({ children }: { children: ReactNode }) => (
  <ChatErrorBoundary>
    <Suspense fallback={<DefaultLoading />}>{children}</Suspense>
  </ChatErrorBoundary>
)

export function ScreenLayoutWithChatAccessGate({ ahead, children }: GateProps) {
  const { Arrival } = chatHost()
  return (
    <ScreenLayout>
      <ChatAccessGate ahead={ahead}>
        <Suspense fallback={<DefaultLoading />}>
          <Arrival />
          {children}
        </Suspense>
      </ChatAccessGate>
    </ScreenLayout>
  )
}
