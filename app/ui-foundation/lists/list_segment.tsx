import { Heading, type HeadingProps, space, useIsCramped, useTheme } from 'brindo'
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
  const isCramped = useIsCramped()
  return (
    <View style={[segmentLook(variant), isCard(variant) && { backgroundColor: surface0 }, containerStyle]}>
      {heading && (
        <View style={[styles.header, isCramped && renderHeadingRight && styles.crampedHeader]}>
          <Heading
            level={isCard(variant) ? 3 : 2}
            settings={variant === 'default'}
            {...headingProps}
            style={[headingLook(variant), headingProps?.style]}
          >
            {heading}
          </Heading>
          {renderHeadingRight?.()}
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
  // What stands at the right moves under the heading, and would touch the rows.
  crampedHeader: { paddingBottom: space(2) },
})
