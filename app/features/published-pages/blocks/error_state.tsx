import { space, Text } from 'brindo'
import { StyleSheet } from 'react-native'

/** Stands in a block's place and says what is missing. */
export const ErrorState = ({ message }: { message: string }) => (
  <Text tertiary style={styles.message}>
    {message}
  </Text>
)

const styles = StyleSheet.create({ message: { textAlign: 'center', padding: space(3) } })
