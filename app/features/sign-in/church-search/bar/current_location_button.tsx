import { Icon, iosBlue, platformMargin, space, Text, useTheme } from 'brindo'
import { StyleSheet, TouchableOpacity } from 'react-native'

export function CurrentLocationButton({ onUseCurrentLocation }: { onUseCurrentLocation: () => void }) {
  const { borderContrastHigh } = useTheme()
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel="Use current location"
      onPress={onUseCurrentLocation}
      style={[styles.row, { borderBottomColor: borderContrastHigh }]}
    >
      <Icon name="location-arrow" size={16} style={styles.blue} />
      <Text style={styles.blue}>Current Location</Text>
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space(1.5),
    height: 40,
    paddingHorizontal: platformMargin,
    backgroundColor: 'white',
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  blue: { color: iosBlue },
})
