import { focusManager } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import { chatHost } from './host'

/** "active" until the first change. */
export function useChatAppState(): string {
  const [appState, setAppState] = useState('active')
  useEffect(() => chatHost().onAppStateChange(setAppState), [])
  return appState
}

/** For an app that doesn't tell the query library itself when it is in front. */
export function useChatFocusManager(): string {
  const appState = useChatAppState()
  useEffect(() => focusManager.setFocused(appState === 'active'), [appState])
  return appState
}
