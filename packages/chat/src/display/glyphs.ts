import { accountsGlyphs } from 'glyph-sets/accounts'
import { appGlyphs } from 'glyph-sets/app'
import { brandGlyphs } from 'glyph-sets/brand'
import { calendarGlyphs } from 'glyph-sets/calendar'
import { chatGlyphs } from 'glyph-sets/chat'
import { generalGlyphs } from 'glyph-sets/general'
import { groupsGlyphs } from 'glyph-sets/groups'
import { logomarkGlyphs } from 'glyph-sets/logomark'
import { peopleGlyphs } from 'glyph-sets/people'
import { publishingGlyphs } from 'glyph-sets/publishing'
import { registrationsGlyphs } from 'glyph-sets/registrations'
import { servicesGlyphs } from 'glyph-sets/services'

/** Functions, so that a set is read only when its first icon is drawn. */
const sets: Record<string, () => Record<string, string>> = {
  accounts: () => accountsGlyphs,
  api: () => ({}),
  brand: () => brandGlyphs,
  calendar: () => calendarGlyphs,
  chat: () => chatGlyphs,
  kirkway: () => appGlyphs,
  general: () => generalGlyphs,
  groups: () => groupsGlyphs,
  logomark: () => logomarkGlyphs,
  people: () => peopleGlyphs,
  services: () => servicesGlyphs,
  publishing: () => publishingGlyphs,
  registrations: () => registrationsGlyphs,
}

const own = <Value>(table: Record<string, Value>, key: string) => (Object.hasOwn(table, key) ? table[key] : undefined)

/** Of a name such as "general.downChevron", spelt exactly as the set has it. */
export function glyphOutline(name: string): string | undefined {
  const [set = '', glyph = ''] = name.split('.')
  return own(own(sets, set)?.() ?? {}, glyph)
}
