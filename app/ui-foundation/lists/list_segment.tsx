import { Heading, type HeadingProps, space, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { ItemSeparator } from './item_separator'
import { ListContext, type ListVariant } from './list_context'
import { headingLook, isCard, segmentLook } from './list_looks'

export { ListItem } from './list_item'
export { ListContext }

type ListSegmentProps = {
  variant?: ListVariant | undefined
  heading?: ReactNode
  headingProps?: HeadingProps | undefined
  renderHeadingRight?: (() => ReactNode) | undefined
  containerStyle?: StyleProp<ViewStyle>
  listItemsStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** A titled group of rows, as in a settings screen. Its rows take their look from its variant. */
export function ListSegment({
  variant = 'default',
  heading,
  headingProps,
  renderHeadingRight,
  containerStyle,
  listItemsStyle,
  children,
}: ListSegmentProps) {
  const { surface0, legacySurface1 } = useTheme()
  return (
    <View style={[segmentLook(variant), isCard(variant) && { backgroundColor: surface0 }, containerStyle]}>
      {heading && (
        <View style={styles.header}>
          <Heading
            level={isCard(variant) ? 3 : 2}
            settings={variant === 'default'}
            {...headingProps}
            style={[headingLook(variant), headingProps?.style]}
          >
            {heading}
          </Heading>
          {renderHeadingRight && <View style={styles.right}>{renderHeadingRight()}</View>}
        </View>
      )}
      <ListContext value={{ variant }}>
        <View style={[{ backgroundColor: variant === 'default' ? legacySurface1 : surface0 }, listItemsStyle]}>
          {children}
        </View>
      </ListContext>
      {!isCard(variant) && <ItemSeparator leftPadded={false} style={{ marginTop: -1 }} />}
    </View>
  )
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', flexWrap: 'wrap' },
  // Where the heading leaves no room it moves below, and would touch the rows.
  right: { paddingBottom: space(1.5) },
})
