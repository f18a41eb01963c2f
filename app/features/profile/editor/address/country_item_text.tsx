import { Image, space, Text, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import type { Country } from '../../data/countries'

export function CountryItemText({ country: { attributes } }: { country: Country }) {
  const { borderContrastHigh } = useTheme()
  return (
    <View style={styles.line}>
      <Image
        source={{ uri: attributes.flag_url, priority: 'normal' }}
        resizeMode="contain"
        defaultLoading={false}
        style={[styles.flag, { borderColor: borderContrastHigh }]}
      />
      <Text style={styles.name}>{attributes.name}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space(1) },
  flag: { width: 28, height: 20, borderWidth: StyleSheet.hairlineWidth, borderRadius: 4 },
  name: { flexShrink: 1 },
})
