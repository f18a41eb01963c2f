import { Badge, Icon, platformMargin, Text, type TextProps, useIsCramped, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native'
import { operatingSystem } from '@/platform/device/operating_system'
import { ItemSeparator } from './item_separator'

type OptionRowProps = {
  name: string
  /** A second line, which makes the name bold. */
  description?: string | undefined
  icon?: ReactNode
  selected?: boolean | undefined
  unverified?: boolean | undefined
  /** Leads to further options. */
  menu?: boolean | undefined
  style?: StyleProp<ViewStyle>
  titleStyle?: StyleProp<TextStyle>
  titleProps?: TextProps | undefined
}

type OptionListItemProps<Item> = OptionRowProps & {
  /** Only shown, not to be chosen. */
  disabled?: boolean | undefined
  onPress?: ((item: Item, unverified: boolean) => void) | undefined
  /** Handed to `onPress`. */
  onPressItem?: Item
  /** "radio" where only one can be chosen. */
  accessibilityRole?: ViewProps['accessibilityRole']
}

export function OptionListItem<Item = undefined>({
  disabled = false,
  onPress,
  onPressItem,
  accessibilityRole = 'checkbox',
  ...row
}: OptionListItemProps<Item>) {
  const { legacySurface1 } = useTheme()
  if (disabled) return <OptionRow {...row} />

  const { name, description, selected = false, unverified = false } = row
  const besideName = [unverified && 'Unverified', description].filter(Boolean).join(', ')
  return (
    <View style={{ backgroundColor: legacySurface1 }}>
      <TouchableOpacity
        accessibilityRole={accessibilityRole}
        accessibilityLabel={name}
        accessibilityValue={{ text: besideName }}
        {...(accessibilityRole !== 'button' && { 'aria-checked': selected })}
        onPress={() => onPress?.(onPressItem as Item, unverified)}
      >
        <OptionRow {...row} />
      </TouchableOpacity>
      <ItemSeparator leftPadded={false} />
    </View>
  )
}

function OptionRow({
  name,
  description,
  icon,
  selected,
  unverified,
  menu,
  style,
  titleStyle,
  titleProps,
}: OptionRowProps) {
  const { legacySurface0, legacySurface1, textSuccess, iconContrastLow } = useTheme()
  // Beside the badge and its last digits a bank's name would shrink to a letter.
  const isCramped = useIsCramped(unverified ? 320 : undefined)
  const hasChevron = menu && operatingSystem !== 'android'
  const markWidth = selected ? CHECKMARK_WIDTH : hasChevron ? MARK_SIZE : 0
  return (
    <View style={[styles.row, { backgroundColor: selected ? legacySurface1 : legacySurface0 }, style]}>
      <View style={styles.texts}>
        <View style={styles.nameRow}>
          {icon && <View style={styles.icon}>{icon}</View>}
          <Text
            {...titleProps}
            {...(isCramped && { numberOfLines: 0 })}
            style={[styles.name, description && styles.nameAboveDescription, titleStyle]}
          >
            {name}
          </Text>
        </View>
        {description && (
          <Text tertiary style={styles.description}>
            {description}
          </Text>
        )}
        {unverified && isCramped && <Badge theme="error">Unverified</Badge>}
      </View>
      {unverified && !isCramped && (
        <Badge theme="error" style={{ marginLeft: 8, marginRight: UNVERIFIED_MARGIN - platformMargin - markWidth }}>
          Unverified
        </Badge>
      )}
      {selected && (
        <Icon
          name="general#check"
          testID="checkmark"
          size={MARK_SIZE}
          style={[styles.checkmark, { color: textSuccess }, description && styles.checkmarkAtTop]}
        />
      )}
      {hasChevron && <Icon name="general#right-chevron" size={MARK_SIZE} style={{ color: iconContrastLow }} />}
    </View>
  )
}

const MARK_SIZE = 16
const CHECKMARK_WIDTH = 20 + MARK_SIZE
/** The badges stand below each other, whichever mark follows them. */
const UNVERIFIED_MARGIN = 45

const styles = StyleSheet.create({
  row: {
    flexGrow: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    paddingHorizontal: platformMargin,
    paddingVertical: 12,
  },
  texts: { flex: 1, minHeight: 32, alignItems: 'flex-start', justifyContent: 'center' },
  nameRow: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%' },
  icon: { width: 32, marginRight: 12, alignItems: 'center' },
  name: { flexShrink: 1 },
  nameAboveDescription: { fontWeight: '600' },
  description: { marginTop: 8 },
  checkmark: { height: 24, paddingTop: 4, marginLeft: CHECKMARK_WIDTH - MARK_SIZE },
  checkmarkAtTop: { alignSelf: 'flex-start', marginTop: 0 },
})
