import { Button, platformMargin } from 'brindo'
import { StyleSheet, View } from 'react-native'

interface SearchButtonsProps {
  onSearch: () => void
  /** Without it only an address leads on. */
  onCancel?: (() => void) | undefined
}

export function SearchButtons({ onSearch, onCancel }: SearchButtonsProps) {
  return (
    <View style={styles.row}>
      {onCancel ? <Button system text="Cancel" textStyle={styles.text} onPress={onCancel} /> : <View />}
      <Button system text="Search" textStyle={styles.text} onPress={onSearch} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: platformMargin },
  text: { color: 'white' },
})
