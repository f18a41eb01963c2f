// A browser has no map without an outside service: this draws a made-up neighbourhood with the place in its middle.
import { useTheme } from 'brindo/theme-context'
import { Image, Pressable, StyleSheet, View } from 'react-native'
import { areaColor, type MapViewProps } from './map_view_props'
import { SvgDrawing } from './svg_drawing'

export const hasMaps = true

const metresPerDegree = 111_320

/** Stands in for the phone's map with one place marked. */
export function MapView({ initialRegion, radius, onPress, accessibilityLabel, style }: MapViewProps) {
  const { name } = useTheme()
  const heightInMetres = initialRegion.latitudeDelta * metresPerDegree
  return (
    <Pressable
      accessibilityLabel={accessibilityLabel}
      accessibilityRole={onPress ? 'button' : 'image'}
      disabled={!onPress}
      onPress={onPress}
      style={[styles.map, style]}
    >
      <Image source={{ uri: neighbourhoods[name] }} resizeMode="cover" style={StyleSheet.absoluteFill} />
      {radius ? (
        <View style={[styles.area, { height: `${(200 * radius) / heightInMetres}%` }]} />
      ) : (
        <View style={styles.marker}>
          <SvgDrawing svg={marker} />
        </View>
      )}
    </Pressable>
  )
}

const drawNeighbourhood = (colors: { land: string; park: string; water: string; street: string }) =>
  `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400">
<path fill="${colors.land}" d="M0 0h400v400H0z"/>
<path fill="${colors.park}" d="M236 0h120l-14 118-92 10zM30 262l96-16 18 96-104 22z"/>
<path fill="${colors.water}" d="M0 92c60 10 84-40 132-34S196 0 196 0H0zM400 330c-50-8-70 26-122 24s-50 46-50 46h172z"/>
<g fill="none" stroke="${colors.street}" stroke-width="5">
<path stroke-width="11" d="M-10 232l420-66M212-10l-30 420"/>
<path d="M-10 160l420-40M-10 300l420-60M96-10l-16 420M300-10l-20 420M-10 380L410 300"/>
</g></svg>`)}`

const neighbourhoods = {
  light: drawNeighbourhood({ land: '#f2efe6', park: '#cfe6c3', water: '#b3d9f2', street: '#ffffff' }),
  dark: drawNeighbourhood({ land: '#2b2d31', park: '#2f4634', water: '#25405a', street: '#4a4d54' }),
}

const marker = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 28 40">
<path fill="#e5403a" d="M14 40C11 29 1 23 1 14a13 13 0 0 1 26 0c0 9-10 15-13 26z"/><circle cx="14" cy="14" r="5" fill="#fff"/></svg>`

const styles = StyleSheet.create({
  map: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  area: { aspectRatio: 1, borderRadius: 9999, backgroundColor: areaColor, borderWidth: 1, borderColor: areaColor },
  // Its tip points at the place.
  marker: { width: 28, height: 40, marginBottom: 40 },
})
