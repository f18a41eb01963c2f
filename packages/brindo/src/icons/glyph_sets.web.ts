import { appGlyphs } from 'glyph-sets/app'
import { useEffect, useState } from 'react'
import { defaultSet, type Glyphs, ownValue } from './glyph_names'

/** The tab bar's icons come with the first script, the other sets when their first icon is drawn. */
const loaders: Readonly<Record<string, () => Promise<Glyphs>>> = {
  general: async () => (await import('glyph-sets/general')).generalGlyphs,
  groups: async () => (await import('glyph-sets/groups')).groupsGlyphs,
  calendar: async () => (await import('glyph-sets/calendar')).calendarGlyphs,
  people: async () => (await import('glyph-sets/people')).peopleGlyphs,
  logomark: async () => (await import('glyph-sets/logomark')).logomarkGlyphs,
  brand: async () => (await import('glyph-sets/brand')).brandGlyphs,
}

const loaded = new Map<string, Glyphs>()

/** Undefined until the set is there. An unknown one is empty. */
export function useGlyphSet(name: string): Glyphs | undefined {
  const [, setArrived] = useState<Glyphs>()
  const load = ownValue(loaders, name)
  const glyphs = load ? loaded.get(name) : name === defaultSet ? appGlyphs : {}
  const isMissing = !glyphs

  useEffect(() => {
    if (!isMissing) return
    load?.().then(
      (arrived) => {
        loaded.set(name, arrived)
        setArrived(arrived)
      },
      // Without a connection the gap stays; the next icon of the set tries again.
      () => {},
    )
  }, [isMissing, load, name])

  return glyphs
}
