import type { Optional } from 'brindo/primitives'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { useChatTheme } from '../theme/theme_context'
import { PlatformPressable } from './buttons/platform_pressable'
import { Icon } from './icon'
import { radioRole } from './roles'
import { Text } from './text'

export type PressableRowProps = { text: string; isActive: boolean; onPress: () => void } & Optional<{
  children: ReactNode
  style: StyleProp<ViewStyle>
  textStyle: StyleProp<TextStyle>
  iconPath: string
  iconColor: string
  /** It leads somewhere, and is no choice among others. */
  isLink: boolean
}>

/** Its icon shows while it is active, and keeps its room otherwise. */
export function PressableRow({
  text,
  isActive,
  onPress,
  children,
  style,
  textStyle,
  iconPath,
  iconColor,
  isLink,
}: PressableRowProps) {
  const { colors } = useChatTheme()
  return (
    <PlatformPressable
      {...(isLink ? { role: 'link' } : radioRole(isActive))}
      onPress={onPress}
      style={styles.pressable}
    >
      <View style={[styles.row, { borderBottomColor: colors.fillColorNeutral050Base }, style]}>
        {children}
        <Text style={[styles.text, textStyle]}>{text}</Text>
        <Icon
          name={iconPath ?? 'general.check'}
          size={16}
          color={iconColor ?? colors.iconColorDefaultDim}
          style={{ marginLeft: 'auto', opacity: Number(isActive) }}
        />
      </View>
    </PlatformPressable>
  )
}

const styles = StyleSheet.create({
  pressable: { paddingLeft: 16 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingRight: 16,
    borderBottomWidth: 1,
  },
  text: { flexShrink: 1 },
})
