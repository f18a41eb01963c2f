import { StyleSheet, View } from 'react-native'
import { Spinner } from './spinner'

export const DefaultLoading = () => (
  <View accessible role="progressbar" aria-label="Loading" style={styles.frame}>
    <Spinner size={48} />
  </View>
)

const styles = StyleSheet.create({ frame: { flex: 1, minHeight: 200, alignItems: 'center', justifyContent: 'center' } })
