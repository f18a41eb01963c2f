import { Button } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { ErrorPage } from '../../ui-foundation/errors/error_page'
import { pageFailure } from '../visits/visit_address'

/** Takes the place of a page that can't be had at the moment. */
export const PageFailure = ({ onRetry }: { onRetry: () => void }) => (
  <View style={StyleSheet.absoluteFill}>
    <ErrorPage {...pageFailure}>
      <Button text="Try Again" onPress={onRetry} />
    </ErrorPage>
  </View>
)
