import { DarkTheme, DefaultTheme, type Theme, ThemeContext, ThemeProvider } from '@react-navigation/native'
import { useTheme } from 'brindo/theme-context'
import { type ReactNode, useContext, useEffect, useMemo, useState } from 'react'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { whenIdle } from '@/platform/device/idle'
import { Dispensable } from '@/ui-foundation/errors/dispensable'
import { lazyView } from '@/ui-foundation/lazy_view'

export function useNavigationTheme(): Theme {
  const { name, text1, surface0 } = useTheme()
  return useMemo(() => {
    const base = name === 'dark' ? DarkTheme : DefaultTheme
    return { ...base, colors: { ...base.colors, primary: text1, background: surface0 } }
  }, [name, text1, surface0])
}

/** Always draws the same elements around its children, or every screen would be built anew when the id arrives. */
export function AppChatProvider({ children }: { children: ReactNode }) {
  const { id } = useCurrentPerson()
  const outerTheme = useContext(ThemeContext)
  const theme = useNavigationTheme()
  return (
    <ThemeProvider value={id ? theme : (outerTheme ?? theme)}>
      {children}
      {id && <LateKeeper key={id} personId={id} />}
    </ThemeProvider>
  )
}

const ChatKeeper = lazyView(async () => (await import('./chat_keeper')).ChatKeeper, null, TryAgainLater)

/** No screen waits for it, and none goes with it. */
function LateKeeper({ personId }: { personId: string }) {
  const [isTime, setIsTime] = useState(false)
  useEffect(() => whenIdle(() => setIsTime(true)), [])
  return <Dispensable>{isTime && <ChatKeeper personId={personId} />}</Dispensable>
}

function TryAgainLater({ onRetry }: { onRetry: () => void }) {
  useEffect(() => {
    const timer = setTimeout(onRetry, 10_000)
    return () => clearTimeout(timer)
  }, [onRetry])
  return null
}
