import { Checkbox, space, Text, useIsCramped } from 'brindo'
import { createContext, type ReactNode, useContext } from 'react'
import { StyleSheet, View } from 'react-native'
import { spelled } from '@/ui-foundation/spelled'
import type { OptInFieldItem } from '../opt_in_records'

const iconSize = 24

/** From a box's left edge to its label. */
export const indent = iconSize + space(1.5)

export function boxIcon(isOn: boolean, radio = false) {
  const [on, off] = radio ? ['circle-dot', 'circle'] : ['square-check', 'square']
  const shape = { type: 'FontAwesome6', size: iconSize, style: { minWidth: iconSize } } as const
  return { ...shape, name: isOn ? on : off, solid: isOn }
}

/** Whose items they are. Several people have boxes of the same words. */
export const PersonOfItems = createContext('')

interface OptInItemProps {
  item: Pick<OptInFieldItem, 'textMessage' | 'value'> & { fieldType?: OptInFieldItem['fieldType'] }
  radio?: boolean
  /** Dimmed, and deaf to touches. What stands under the label says why, and stays readable. */
  disabled?: boolean | undefined
  onCheckedChange: (value: boolean) => void
  /** Stands under the label. */
  children?: ReactNode
}

export function OptInItem({ item, radio = false, disabled, onCheckedChange, children }: OptInItemProps) {
  const isCramped = useIsCramped(320)
  const person = useContext(PersonOfItems)
  const label = (
    <Text secondary numberOfLines={isCramped ? undefined : 1} style={styles.label}>
      {/* Phones end a single line where a new one begins: of an address only the street would show. */}
      {item.textMessage.replace(/\s*\n/g, ' ')}
    </Text>
  )
  return (
    <View>
      <Checkbox
        checked={item.value}
        disabled={disabled}
        onCheckedChange={onCheckedChange}
        iconProps={boxIcon(item.value, radio)}
        label={label}
        labelWrapperStyle={styles.row}
        accessibilityRole={radio ? 'radio' : 'checkbox'}
        accessibilityLabel={`${item.fieldType === 'phone_number' ? spelled(item.textMessage) : item.textMessage}, ${person}`}
        style={disabled && styles.dimmed}
      />
      {children && <View style={styles.content}>{children}</View>}
    </View>
  )
}

interface OptInItemsProps {
  items: OptInFieldItem[]
  disabled?: boolean
  onCheckedChange: (value: boolean, item: OptInFieldItem) => void
}

export const OptInItems = ({ items, disabled, onCheckedChange }: OptInItemsProps) =>
  items.map((item) => (
    <OptInItem
      key={`${item.fieldType} ${item.itemId}`}
      item={item}
      disabled={disabled}
      onCheckedChange={(value) => onCheckedChange(value, item)}
    />
  ))

const styles = StyleSheet.create({
  row: { minHeight: 44, paddingVertical: space(1) },
  label: { flex: 1, fontSize: 16 },
  content: { marginLeft: indent },
  dimmed: { opacity: 0.5 },
})
