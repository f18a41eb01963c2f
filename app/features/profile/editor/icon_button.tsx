/*
 * Draws a single icon as a button, in the theme's high-contrast colour unless given another.
 */
import { Icon, useTheme } from 'brindo'
import { StyleSheet, TouchableOpacity } from 'react-native'

interface IconButtonProps {
  icon: string
  /**
   * Not drawn, so it reaches people through screen readers alone.
   */
  label: string
  /**
   * Sizes the glyph; the button stays 44 by 44.
   */
  size: number
  color?: string
  onPress: () => void
}

/** A glyph alone, with room for a finger. */
export function IconButton({ icon, label, size, color, onPress }: IconButtonProps) {
  const { iconContrastHigh } = useTheme()
  return (
    <TouchableOpacity accessibilityRole="button" accessibilityLabel={label} onPress={onPress} style={styles.button}>
      <Icon name={icon} size={size} style={{ color: color ?? iconContrastHigh }} />
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
})
