import { Button } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { usePromise } from '@/core-services/app-state/use_promise'
import { BlankState } from '../empty-states/blank_state'
import { BlankStateButton } from '../empty-states/blank_state_button'
import { OverlayView } from '../overlay_view'
import { useSpokenLoading } from '../use_spoken_loading'
import { ErrorPage } from './error_page'

export const pageFailure = {
  title: 'Sorry...',
  message: "We couldn't open that page because of a temporary failure",
}

interface TryAgainProps {
  /** What couldn't be read, where it is named: "the report". It may be a part of a screen. */
  what?: string | undefined
  icon?: string | undefined
  /** For a whole page. */
  message?: string
  /** The loader shows until a promise that it gives is settled. */
  onRetry: () => unknown
  /** Further ways on from a whole page. */
  children?: ReactNode
}

/** Takes the place of what can't be had at the moment. */
export function TryAgain({ what, icon, message = pageFailure.message, onRetry, children }: TryAgainProps) {
  const { resolve: retry, isPending } = usePromise(async () => onRetry())
  useSpokenLoading(isPending ? undefined : 'failed')
  if (isPending) return <OverlayView isVisible />
  if (what) {
    const problem = `There was a problem loading ${what}. Please refresh to try again.`
    return (
      <BlankState iconName={icon ?? 'general#exclamation-triangle'} message={problem}>
        <BlankStateButton text="Refresh" onPress={retry} />
      </BlankState>
    )
  }
  return (
    <View style={StyleSheet.absoluteFill}>
      <ErrorPage title={pageFailure.title} message={message}>
        <Button text="Try Again" onPress={retry} />
        {children}
      </ErrorPage>
    </View>
  )
}
