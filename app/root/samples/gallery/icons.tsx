/*
 * Draws a contact sheet of the glyph sets, one section for each set with its number of glyphs in
 * the heading. The sections come from the keys of one map, so a set added there shows up without a
 * change to the screen.
 */
import { Heading, Icon, platformMargin, ScrollView, space, Text, useTheme } from 'brindo'
import {
  appGlyphs,
  brandGlyphs,
  calendarGlyphs,
  generalGlyphs,
  groupsGlyphs,
  logomarkGlyphs,
  peopleGlyphs,
} from 'glyph-sets'
import { StyleSheet, View } from 'react-native'

/**
 * Each key is both the section title and the part of the icon name before "#", so it has to be the
 * prefix that Icon knows. The glyph "person" under "general" is asked for as "general#person".
 */
const sets = {
  general: generalGlyphs,
  groups: groupsGlyphs,
  calendar: calendarGlyphs,
  kirkway: appGlyphs,
  people: peopleGlyphs,
  logomark: logomarkGlyphs,
  brand: brandGlyphs,
}

export function GalleryIcons() {
  const { text1 } = useTheme()
  return (
    <ScrollView contentContainerStyle={{ padding: platformMargin }}>
      {Object.entries(sets).map(([set, glyphs]) => (
        <View key={set}>
          <Heading level={3} style={{ marginTop: space(3) }}>
            {set} ({Object.keys(glyphs).length})
          </Heading>
          <View style={styles.sheet}>
            {Object.keys(glyphs).map((name) => (
              <View key={name} style={styles.cell}>
                <Icon name={`${set}#${name}`} size={24} style={{ color: text1 }} />
                <Text style={styles.name} numberOfLines={2}>
                  {name}
                </Text>
              </View>
            ))}
          </View>
        </View>
      ))}
    </ScrollView>
  )
}

/**
 * Cells have a fixed width so that names of any length keep the columns even: a sheet 280 wide
 * holds four cells of 70, and the fifth wraps.
 */
const styles = StyleSheet.create({
  sheet: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: 70, alignItems: 'center', paddingVertical: space(1) },
  name: { fontSize: 9, lineHeight: 11, textAlign: 'center', marginTop: space(0.5) },
})
