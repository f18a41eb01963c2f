import {
  appGlyphs,
  brandGlyphs,
  calendarGlyphs,
  fontFallbackGlyphs,
  generalGlyphs,
  groupsGlyphs,
  logomarkGlyphs,
  peopleGlyphs,
} from 'glyph-sets'

type Glyphs = Readonly<Record<string, string>>

const defaultSet = 'kirkway'

/** Functions, so that a set is read only when its first icon is drawn. */
const glyphSets: Readonly<Record<string, () => Glyphs>> = {
  general: () => generalGlyphs,
  groups: () => groupsGlyphs,
  calendar: () => calendarGlyphs,
  [defaultSet]: () => appGlyphs,
  people: () => peopleGlyphs,
  logomark: () => logomarkGlyphs,
  brand: () => brandGlyphs,
}

const camelCase = (name: string) => name.replace(/-([a-z])/g, (_, letter: string) => letter.toUpperCase())

/** Names come from the service too: "constructor" must not find what every object inherits. */
const ownValue = <Value>(table: Readonly<Record<string, Value>>, key: string) =>
  Object.hasOwn(table, key) ? table[key] : undefined

/** The outline of "set#glyph", "set.glyph" or, in the app's own set, "glyph". */
export function findGlyph(name: string) {
  const [first = '', second] = name.replace('.', '#').split('#').map(camelCase)
  const set = ownValue(glyphSets, second === undefined ? defaultSet : first)
  return set && ownValue(set(), second ?? first)
}

/** Icons that the paid font has and the free one lacks. */
export const findFontFallback = (type: string, name: string) =>
  type.startsWith('FontAwesome6') ? ownValue(fontFallbackGlyphs, name) : undefined
