import { getColumnWidth, Heading, platformMargin, space, Text, useFontScale } from 'brindo'
import { Pressable, StyleSheet, View } from 'react-native'
import { ACTION_TYPES, proposeVisit } from '@/core-services/app-state/visit_port'
import { useWindowDimensions } from '@/platform/device/display'
import { BlockButton } from './block_button'
import { blockMargin, flexSide, type Position } from './block_looks'
import { GridImage } from './grid_image'
import type { GridImageOptions } from './grid_image_size'

interface GridItem {
  title?: string
  body?: string
  button_text?: string
  link_url?: string | null
  src?: string | null
}

interface GridAttributes extends GridImageOptions {
  columns_mobile?: number | null
  items_position?: Position | null
  image_enabled?: boolean
  title_enabled?: boolean
  body_enabled?: boolean
  button_enabled?: boolean
  button_style?: string
  button_size?: string
  items?: GridItem[] | null
}

/** With larger text common words would no longer fit in a column. */
const LARGEST_TEXT_IN_COLUMNS = 1.4

function useColumnWidth(columns: number, gap: number): number {
  const { width } = useWindowDimensions()
  return getColumnWidth({ columns, gap, containerWidth: width })
}

export function GridBlock({ attributes }: { attributes: GridAttributes }) {
  const columns = useFontScale() > LARGEST_TEXT_IN_COLUMNS ? 1 : attributes.columns_mobile || 1
  const columnWidth = useColumnWidth(columns, platformMargin)
  return (
    <View style={styles.grid}>
      {attributes.items?.map((item, index) => (
        <GridCell key={index} item={item} attributes={attributes} columnWidth={columnWidth} />
      ))}
    </View>
  )
}

interface GridCellProps {
  item: GridItem
  attributes: GridAttributes
  columnWidth: number
}

function GridCell({ item: { title, body, button_text, link_url, src }, attributes, columnWidth }: GridCellProps) {
  const { items_position, button_style, button_size } = attributes
  const textAlign = items_position ?? 'left'
  const visit = link_url ? () => proposeVisit(link_url, { actionType: ACTION_TYPES.push }) : undefined
  // A link needs a name, if only that of where it leads.
  const pictureName = title || button_text || link_url || undefined
  return (
    <View style={[styles.cell, { width: columnWidth, alignItems: flexSide(items_position ?? 'left') }]}>
      {attributes.image_enabled && src && (
        <Pressable
          disabled={!visit}
          onPress={visit}
          accessibilityRole={visit ? 'link' : 'image'}
          accessibilityLabel={pictureName}
          aria-hidden={!pictureName}
        >
          <GridImage src={src} columnWidth={columnWidth} {...attributes} />
        </Pressable>
      )}
      {attributes.title_enabled && title && (
        <Heading level={2} style={[styles.text, styles.title, { textAlign }]}>
          {title}
        </Heading>
      )}
      {attributes.body_enabled && body && <Text style={[styles.text, { textAlign }]}>{body}</Text>}
      {attributes.button_enabled && visit && (
        <View style={styles.button}>
          <BlockButton
            look={{ style: button_style, size: button_size }}
            columnWidth={columnWidth}
            text={button_text}
            accessibilityRole="link"
            onPress={visit}
          />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: platformMargin, marginBottom: blockMargin },
  cell: { gap: space(1) },
  // Browsers would let a long word run into the next column.
  text: { maxWidth: '100%' },
  title: { marginBottom: -4 },
  button: { marginTop: 4 },
})
