import { Icon, useTheme } from 'brindo'
import { appGlyphs } from 'glyph-sets/app'
import { View } from 'react-native'
import { SvgDrawing } from '@/platform/drawing/svg_drawing'

const size = 18

/** An `Icon` can't be filled with a gradient. */
export function DashboardIcon({ selected }: { selected: boolean }) {
  const { buttonStart, buttonEnd } = useTheme()
  if (!selected) return <Icon name="kirkway#groups-dashboard" size={size} style={{ color: 'white' }} />
  const stops = `<stop offset="0" stop-color="${buttonStart}"/><stop offset="1" stop-color="${buttonEnd}"/>`
  const gradient = `<defs><linearGradient id="dashboard" x1="0" y1="0" x2="1" y2="1">${stops}</linearGradient></defs>`
  // A browser finds no gradient that is defined on a covered screen: the plain glyph below stands in.
  const glyph = `<path d="${appGlyphs.groupsDashboard}" fill="${buttonStart}"/><path d="${appGlyphs.groupsDashboard}" fill="url(#dashboard)"/>`
  return (
    <View style={{ width: size, height: size }}>
      <SvgDrawing svg={`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 16 16">${gradient}${glyph}</svg>`} />
    </View>
  )
}
