import { StyleSheet, View } from 'react-native'
import { chatHost } from '../host/host'
import { Spinner } from './spinner'

export function DefaultLoading() {
  chatHost().useSpokenLoading('loading')
  return (
    <View accessible role="progressbar" aria-label="Loading" style={styles.frame}>
      <Spinner size={48} />
    </View>
  )
}

const styles = StyleSheet.create({ frame: { flex: 1, minHeight: 200, alignItems: 'center', justifyContent: 'center' } })
