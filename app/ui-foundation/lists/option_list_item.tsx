import { Badge, Icon, platformMargin, Text, type TextProps, useIsCramped, useTheme } from 'brindo'
import { fade } from 'brindo/color-shades'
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
import { LinearGradient } from '@/platform/drawing/linear_gradient'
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
  const { legacySurface0, legacySurface1, surface1, textSuccess, iconContrastLow } = useTheme()
  const isCramped = useIsCramped()
  const isBadgeBeside = unverified && !isCramped
  return (
    <View style={[styles.row, { backgroundColor: selected ? legacySurface1 : legacySurface0 }, style]}>
      <View style={[styles.texts, isBadgeBeside && !selected && styles.besideUnverified]}>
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
      {isBadgeBeside && <UnverifiedBadge fadeColor={selected || style ? legacySurface1 : surface1} />}
      {selected && (
        <Icon
          name="general#check"
          testID="checkmark"
          size={16}
          style={[styles.checkmark, { color: textSuccess }, description && styles.checkmarkAtTop]}
        />
      )}
      {menu && operatingSystem !== 'android' && (
        <Icon name="general#right-chevron" size={16} style={{ color: iconContrastLow }} />
      )}
    </View>
  )
}

/** Lies over the end of a long name, which fades out under it. */
function UnverifiedBadge({ fadeColor }: { fadeColor: string }) {
  return (
    <LinearGradient
      colors={[fade(fadeColor, 0), fadeColor]}
      locations={[0, 0.1]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 0 }}
      style={styles.unverified}
    >
      <Badge theme="error">Unverified</Badge>
    </LinearGradient>
  )
}

/** Room for the check mark at the right of the badge. */
const unverifiedMargin = 45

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
  // The name ends where the badge does.
  besideUnverified: { marginRight: unverifiedMargin - platformMargin },
  nameRow: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%' },
  icon: { width: 32, marginRight: 12, alignItems: 'center' },
  name: { flexShrink: 1 },
  nameAboveDescription: { fontWeight: '600' },
  description: { marginTop: 8 },
  unverified: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: unverifiedMargin,
    justifyContent: 'center',
    alignItems: 'center',
    paddingLeft: 32,
  },
  checkmark: { height: 24, paddingTop: 4, marginLeft: 20 },
  checkmarkAtTop: { alignSelf: 'flex-start', marginTop: 0 },
})
