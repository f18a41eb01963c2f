import { fontFallbackGlyphs } from 'glyph-sets/font-fallback'

export type Glyphs = Readonly<Record<string, string>>

export const defaultSet = 'kirkway'

const camelCase = (name: string) => name.replace(/-([a-z])/g, (_, letter: string) => letter.toUpperCase())

/** Names come from the service too: "constructor" must not find what every object inherits. */
export const ownValue = <Value>(table: Readonly<Record<string, Value>>, key: string) =>
  Object.hasOwn(table, key) ? table[key] : undefined

/** Takes apart "set#glyph", "set.glyph" or, in the app's own set, "glyph". */
export function parseGlyphName(name: string) {
  const [first = '', second] = name.replace('.', '#').split('#').map(camelCase)
  return second === undefined ? { set: defaultSet, glyph: first } : { set: first, glyph: second }
}

/** Icons that the paid font has and the free one lacks. */
export const findFontFallback = (type: string, name: string) =>
  type.startsWith('FontAwesome6') ? ownValue(fontFallbackGlyphs, name) : undefined
