import { NavigationContext } from '@react-navigation/native'
import { Button } from 'brindo'
import { useContext } from 'react'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { statusOf } from '@/core-services/requests/request_errors'
import type { FallbackProps } from './error_boundary'
import { ErrorView } from './error_view'
import { PageError } from './page_error'
import { TryAgain } from './try_again'

/** A boundary's fallback: takes the place of a screen, or a part of one, whose data didn't come. */
export function FailedLoad({ error, retryable, onRetry, texts: { what, icon, refused } = {} }: FallbackProps) {
  const navigation = useContext(NavigationContext)
  if (!isPassingFailure(error)) {
    if (refused !== undefined) return refused
    if (!what) return <PageError error={error} retryable={retryable} onRetry={onRetry} />
  }
  return (
    <TryAgain what={what} icon={icon} onRetry={onRetry}>
      {/* Not every screen has a header that leads back. */}
      {navigation?.canGoBack() && <Button secondary text="Go back" onPress={() => navigation.goBack()} />}
    </TryAgain>
  )
}

/** For a boundary that catches all that a screen throws: what came from neither network nor service is a bug. */
export function ScreenFailure(props: FallbackProps) {
  const isFailedLoad = isPassingFailure(props.error) || statusOf(props.error) !== undefined
  return isFailedLoad ? <FailedLoad {...props} /> : <ErrorView error={props.error} />
}
