import { Button } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { ErrorPage } from './error_page'

export const pageFailure = {
  title: 'Sorry...',
  message: "We couldn't open that page because of a temporary failure",
}

interface PageFailureProps {
  message?: string
  onRetry: () => void
  /** Further ways on. */
  children?: ReactNode
}

/** Takes the place of a page that can't be had at the moment. */
export const PageFailure = ({ message = pageFailure.message, onRetry, children }: PageFailureProps) => (
  <View style={StyleSheet.absoluteFill}>
    <ErrorPage title={pageFailure.title} message={message}>
      <Button text="Try Again" onPress={onRetry} />
      {children}
    </ErrorPage>
  </View>
)
