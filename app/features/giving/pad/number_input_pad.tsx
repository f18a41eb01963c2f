/*
 * Lays out twelve keys in four rows and reports each press through onKey as a single character. It
 * knows nothing of the amount: the delete key is reported like a digit, and the amount rules,
 * which share DELETE_KEY, tell them apart.
 */
import { Heading, Icon, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { useWindowDimensions } from '@/platform/device/display'
import { Key } from '@/platform/gestures/key'
import { DELETE_KEY } from '../rules/amounts'

/**
 * One string for each row, one character for each key. DELETE_KEY has to be a single character, or
 * the spread below would make several keys of it.
 */
const rows = ['123', '456', '789', `.0${DELETE_KEY}`]

export function NumberInputPad({ onKey }: { onKey: (key: string) => void }) {
  const { surface1 } = useTheme()
  return (
    <View style={[styles.panel, { backgroundColor: surface1 }]}>
      {rows.map((row) => (
        <View key={row} style={styles.row}>
          {[...row].map((key) => (
            <NumberInputDigit key={key} digitText={key} onPress={() => onKey(key)} />
          ))}
        </View>
      ))}
    </View>
  )
}

function NumberInputDigit({ digitText, onPress }: { digitText: string; onPress: () => void }) {
  const { text1 } = useTheme()
  // A key takes an eleventh of the window's height, so the four rows fill 4/11 of it: 80 each and
  // 320 together in a window of 880.
  const { height } = useWindowDimensions()
  const isDelete = digitText === DELETE_KEY
  return (
    <Key
      accessibilityLabel={isDelete ? 'Delete' : digitText}
      onPress={onPress}
      style={[styles.key, { height: height / 11 }]}
    >
      {isDelete ? (
        <Icon name="general#left-chevron" size={16} style={{ color: text1 }} />
      ) : (
        <Heading level={2} aria-hidden>
          {digitText}
        </Heading>
      )}
    </Key>
  )
}

const styles = StyleSheet.create({
  panel: { marginHorizontal: '15%', borderRadius: 20 },
  row: { flexDirection: 'row', justifyContent: 'space-evenly' },
  key: { width: 64, alignItems: 'center', justifyContent: 'center' },
})
