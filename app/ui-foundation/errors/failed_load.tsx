import { NavigationContext } from '@react-navigation/native'
import { Button } from 'brindo'
import { useContext } from 'react'
import { usePromise } from '@/core-services/app-state/use_promise'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { statusOf } from '@/core-services/requests/request_errors'
import { OverlayView } from '../overlay_view'
import type { FallbackProps } from './error_boundary'
import { ErrorView } from './error_view'
import { PageError } from './page_error'
import { PageFailure } from './page_failure'
import { RefreshPrompt } from './refresh_prompt'

/**
 * Takes the place of a screen whose data didn't come: as a boundary's fallback, or drawn by a screen that holds the
 * failure as a value. An `onRetry` that gives a promise shows the loader until that is settled.
 */
export function FailedLoad({ error, retryable, onRetry, texts: { what, icon, refused } = {} }: FallbackProps) {
  const navigation = useContext(NavigationContext)
  const { resolve: retry, isPending } = usePromise(async () => onRetry())

  if (isPending) return <OverlayView isVisible />
  if (!isPassingFailure(error)) {
    return refused ?? <PageError error={error} retryable={retryable} onRetry={() => retry()} />
  }
  if (what) {
    const message = `There was a problem loading ${what}. Please refresh to try again.`
    return <RefreshPrompt iconName={icon} message={message} onRefresh={onRetry} />
  }
  return (
    <PageFailure onRetry={() => retry()}>
      {/* Not every screen has a header that leads back. */}
      {navigation?.canGoBack() && <Button secondary text="Go back" onPress={() => navigation.goBack()} />}
    </PageFailure>
  )
}

/** For a boundary that catches all that a screen throws: what came from neither network nor service is a bug. */
export function ScreenFailure(props: FallbackProps) {
  const isFailedLoad = isPassingFailure(props.error) || statusOf(props.error) !== undefined
  return isFailedLoad ? <FailedLoad {...props} /> : <ErrorView error={props.error} />
}
