import { NavigationContext } from '@react-navigation/native'
import { useQueryErrorResetBoundary } from '@tanstack/react-query'
import { Button } from 'brindo'
import { useContext, useEffect, useState } from 'react'
import type { FallbackProps } from './error_boundary'
import { ErrorPage } from './error_page'
import { ErrorReportModal } from './error_report_modal'

const isNotFound = (error: unknown) => (error as { response?: Response } | undefined)?.response?.status === 404

/** Takes the place of a screen whose data can't be had. */
export function PageError({ error, retryable, onRetry }: FallbackProps) {
  const navigation = useContext(NavigationContext)
  const [isReporting, setIsReporting] = useState(false)
  const { reset } = useQueryErrorResetBoundary()

  useEffect(() => navigation?.setOptions({ title: 'We had a problem!' }), [navigation])
  useEffect(() => reset, [reset])

  const notFound = isNotFound(error)
  return (
    <ErrorPage
      title="Oops!"
      message={notFound ? "We couldn't find what you're looking for." : "You don't have access to this page."}
    >
      {retryable && <Button text="Retry" onPress={onRetry} />}
      {notFound ? (
        <Button secondary text="Go back" onPress={() => navigation?.goBack()} />
      ) : (
        <Button secondary text="Send a bug report" onPress={() => setIsReporting(true)} />
      )}
      <ErrorReportModal show={isReporting} error={error} onClose={() => setIsReporting(false)} />
    </ErrorPage>
  )
}
