import { Button, space, useTheme } from 'brindo'
import { StyleSheet } from 'react-native'
import { ListSegment } from '@/ui-foundation/lists/list_segment'

/** For a row that scrolls sideways: it reaches out to the card's edges, and begins in line with the rest. */
export const edgeToEdge = StyleSheet.create({
  scroller: { marginHorizontal: -space(2) },
  content: { paddingHorizontal: space(2) },
})

/** The bottom of a card that shows only the first few. */
export function ViewAllFooter(props: { accessibilityLabel: string; onPress: () => void }) {
  const { brand } = useTheme()
  return (
    <ListSegment variant="card-bottom">
      <Button plain text="View all" textStyle={{ color: brand }} {...props} />
    </ListSegment>
  )
}
