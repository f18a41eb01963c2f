import { platformMargin, Row, type RowProps, space } from 'brindo'
import { StyleSheet } from 'react-native'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import { ListItem } from '@/ui-foundation/lists/list_item'

export const NavigationRow = ({ style, ...row }: RowProps) => (
  <>
    <Row {...row} rightItem={<ListItem.PlatformDisclosure />} style={[styles.row, style]} />
    <ItemSeparator leftPadded={false} />
  </>
)

const styles = StyleSheet.create({
  row: { alignItems: 'center', paddingHorizontal: platformMargin, paddingVertical: space(2) },
})
