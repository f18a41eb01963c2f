import { type ReactNode, Suspense } from 'react'
import { DefaultLoading } from '../display/default_loading'
import ChatErrorBoundary from '../display/error_boundary'
import { ChatAccessGate } from './chat_access_gate'

export const ScreenLayout = ({ children }: { children: ReactNode }) => (
  <ChatErrorBoundary>
    <Suspense fallback={<DefaultLoading />}>{children}</Suspense>
  </ChatErrorBoundary>
)

export const ScreenLayoutWithChatAccessGate = ({ children }: { children: ReactNode }) => (
  <ScreenLayout>
    <ChatAccessGate>
      <Suspense fallback={<DefaultLoading />}>{children}</Suspense>
    </ChatAccessGate>
  </ScreenLayout>
)
