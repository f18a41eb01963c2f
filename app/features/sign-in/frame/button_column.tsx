import { Button, type ButtonProps, space, useFontScale } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

/** The ways on from a screen, one below the other and equally wide. */
export function ButtonColumn({ children }: { children: ReactNode }) {
  return <View style={[styles.column, { width: 268 * useFontScale() }]}>{children}</View>
}

export const ColumnButton = (props: ButtonProps) => <Button buttonInnerStyle={styles.label} {...props} />

const styles = StyleSheet.create({
  column: { alignSelf: 'center', maxWidth: '100%', gap: space(2) },
  label: { paddingHorizontal: space(1) },
})
