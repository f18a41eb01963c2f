import { NavigationContext } from '@react-navigation/native'
import { Button } from 'brindo'
import { useContext, useEffect, useState } from 'react'
import { navigationRef } from '@/core-services/app-state/visit_port'
import { statusOf } from '@/core-services/requests/request_errors'
import { useSpokenLoading } from '../use_spoken_loading'
import type { FallbackProps } from './error_boundary'
import { ErrorPage } from './error_page'
import { ErrorReportModal } from './error_report_modal'

const isNotFound = (error: unknown) => statusOf(error) === 404

const messageFor = (error: unknown) =>
  isNotFound(error) ? "We couldn't find what you're looking for." : "You don't have access to this page."

/** Holds while the component is shown: a screen that loads again gets its own title back. */
function useScreenTitle(title: string) {
  const navigation = useContext(NavigationContext)
  useEffect(() => {
    if (!navigation) return
    const options = navigation.isFocused() ? navigationRef.current?.getCurrentOptions() : undefined
    const before = (options as { title?: string } | undefined)?.title
    navigation.setOptions({ title })
    return () => navigation.setOptions({ title: before })
  }, [navigation, title])
}

/** Takes the place of a screen whose data are refused. Screens show it through `FailedLoad`. */
export function PageError({ error, retryable, onRetry }: FallbackProps) {
  const navigation = useContext(NavigationContext)
  useScreenTitle('We had a problem!')
  useSpokenLoading('failed')
  const [isReporting, setIsReporting] = useState(false)

  return (
    <ErrorPage title="Oops!" message={messageFor(error)}>
      {retryable && <Button text="Retry" onPress={onRetry} />}
      {!isNotFound(error) && <Button secondary text="Send a bug report" onPress={() => setIsReporting(true)} />}
      {isNotFound(error) && navigation && <Button secondary text="Go back" onPress={() => navigation.goBack()} />}
      <ErrorReportModal show={isReporting} error={error} onClose={() => setIsReporting(false)} />
    </ErrorPage>
  )
}
