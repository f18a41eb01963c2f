import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'
import type { AppNavigation } from '@/core-services/app-state/routes'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'

export function alertOops(message: string, error?: unknown, onPress?: () => void): void {
  uILogAlert({ type: 'error', error, title: 'Oops!', message, buttons: [{ text: 'OK', ...(onPress && { onPress }) }] })
}

export const alertNoAccess = (error?: unknown) => alertOops("You don't have access to this group", error)

/** Does nothing for a screen that the person has left already. One that a link opened may have nothing below it. */
export function goBack(navigation: AppNavigation): void {
  if (!navigation.isFocused()) return
  if (navigation.canGoBack()) navigation.goBack()
  else navigation.replace('Groups')
}

/** Runs once in a screen's life: when it is due and the screen is in front. */
export function useOnceInFront(isDue: boolean, action: () => void): void {
  const isInFront = useIsFocused()
  const hasRun = useRef(false)
  const run = useEffectEvent(action)
  useEffect(() => {
    if (!isDue || !isInFront || hasRun.current) return
    hasRun.current = true
    run()
  }, [isDue, isInFront])
}
