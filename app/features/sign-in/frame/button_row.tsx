import { space } from 'brindo'
import { Children, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

/** The ways on from a field: the other way at the left, the next step at the right. A single one stands in the middle. */
export function ButtonRow({ children }: { children: ReactNode }) {
  const isSingle = Children.toArray(children).length === 1
  return <View style={[styles.row, isSingle && { justifyContent: 'center' }]}>{children}</View>
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space(2),
    alignSelf: 'center',
    width: '100%',
    maxWidth: 400,
    marginTop: space(3),
  },
})
