import {
  appGlyphs,
  brandGlyphs,
  calendarGlyphs,
  generalGlyphs,
  groupsGlyphs,
  logomarkGlyphs,
  peopleGlyphs,
} from 'glyph-sets'
import { defaultSet, type Glyphs, ownValue } from './glyph_names'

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

/** An unknown set is empty. Only in a browser can one be missing for a moment. */
export const useGlyphSet = (name: string): Glyphs | undefined => ownValue(glyphSets, name)?.() ?? {}
