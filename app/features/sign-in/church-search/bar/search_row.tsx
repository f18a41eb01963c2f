import { platformMargin, space } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

export const SEARCH_ROW_HEIGHT = 44

interface SearchRowProps {
  /** Without a line above it. */
  isFirst?: boolean | undefined
  children: ReactNode
}

/** One line of the search bar. */
export const SearchRow = ({ isFirst = false, children }: SearchRowProps) => (
  <View style={[styles.row, !isFirst && styles.divided]}>{children}</View>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space(1.5),
    height: SEARCH_ROW_HEIGHT,
    marginHorizontal: platformMargin,
  },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: 'rgba(255, 255, 255, 0.4)' },
})
