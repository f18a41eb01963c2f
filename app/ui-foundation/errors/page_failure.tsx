import { Button } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { ErrorPage } from './error_page'

export const pageFailure = {
  title: 'Sorry...',
  message: "We couldn't open that page because of a temporary failure",
}

/** Takes the place of a page that can't be had at the moment. Children are further ways on. */
export const PageFailure = ({ onRetry, children }: { onRetry: () => void; children?: ReactNode }) => (
  <View style={StyleSheet.absoluteFill}>
    <ErrorPage {...pageFailure}>
      <Button text="Try Again" onPress={onRetry} />
      {children}
    </ErrorPage>
  </View>
)
