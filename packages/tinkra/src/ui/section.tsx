/*
 * Puts a level 3 heading above its children, with a gap of 8 between them and 20 below.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { DevToolsHeading } from './heading'

export const DevToolsSection = ({ title, children }: { title: string; children?: ReactNode }) => (
  <View style={styles.section}>
    <DevToolsHeading level={3}>{title}</DevToolsHeading>
    {children}
  </View>
)

const styles = StyleSheet.create({ section: { gap: 8, marginBottom: 20 } })
