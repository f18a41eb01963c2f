import { ariaState, Icon, useTheme } from 'brindo'
import { type ReactNode, useContext } from 'react'
import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewProps, type ViewStyle } from 'react-native'
import { operatingSystem } from '@/platform/device/operating_system'
import { ItemSeparator } from './item_separator'
import { ListContext } from './list_context'
import { contentLook, iconLook, separatorLook } from './list_looks'

type ListItemProps = Pick<
  ViewProps,
  'accessibilityRole' | 'accessibilityLabel' | 'accessibilityValue' | 'accessibilityState' | 'testID'
> & {
  /** Without it the row can't be pressed. */
  onPress?: (() => void) | undefined
  children?: ReactNode
}

function Item({ onPress, accessibilityRole = 'link', accessibilityState, children, ...props }: ListItemProps) {
  const { variant } = useContext(ListContext)
  const { surface0, legacySurface1 } = useTheme()
  const style = [styles.body, { backgroundColor: variant === 'default' ? legacySurface1 : surface0 }]
  return (
    <>
      <ItemSeparator leftPadded={false} style={separatorLook(variant)} />
      {onPress ? (
        <TouchableOpacity
          {...props}
          {...ariaState(accessibilityState)}
          accessibilityRole={accessibilityRole}
          onPress={onPress}
          style={style}
        >
          {children}
        </TouchableOpacity>
      ) : (
        <View style={style}>{children}</View>
      )}
    </>
  )
}

type MemberProps = { style?: StyleProp<ViewStyle>; children?: ReactNode }

function Content({ style, children }: MemberProps) {
  const { variant } = useContext(ListContext)
  return <View style={[styles.content, contentLook(variant), style, styles.overSeparator]}>{children}</View>
}

function ItemIcon({ name, style }: Pick<MemberProps, 'style'> & { name: string }) {
  const { variant } = useContext(ListContext)
  const { iconContrastLow } = useTheme()
  return (
    <View style={[styles.icon, iconLook(variant), style, styles.overSeparator]}>
      <Icon name={name} size={24} style={{ color: iconContrastLow }} />
    </View>
  )
}

function SelectedIcon({ selected = false, testID = 'item-selected-icon' }: { selected?: boolean; testID?: string }) {
  const { brand } = useTheme()
  return selected && <Icon name="general#check" size={16} style={{ color: brand }} testID={testID} />
}

function PlatformDisclosure() {
  const { iconContrastLow } = useTheme()
  return operatingSystem === 'ios' && <Icon name="general#right-chevron" size={16} style={{ color: iconContrastLow }} />
}

/** A row of a `ListSegment`, put together from its members. */
export const ListItem = Object.assign(Item, { Content, Icon: ItemIcon, SelectedIcon, PlatformDisclosure })

const styles = StyleSheet.create({
  body: { flexDirection: 'row' },
  content: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
    paddingVertical: 6,
  },
  icon: { justifyContent: 'center' },
  overSeparator: { marginTop: -1 },
})
