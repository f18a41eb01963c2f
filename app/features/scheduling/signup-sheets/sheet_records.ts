import type { Resource } from '@/core-services/requests/json_api'
import { relatedIds } from '@/core-services/requests/json_api'
import { groupBy, sortBy } from '../list_rules'

interface SheetNames {
  id: string
  title: string
  position_name: string
  team_name: string
  conflicts: string[]
}

/** One open position in the list. */
export interface SheetEntry extends SheetNames {
  display_times: string | null
  sort_date: string | null
  group_key: string | number | null
  sort_index: number | null
  /** Its title stands above it. */
  opensGroup: boolean
}

export interface SheetTime {
  starts_at: string
  time_name: string | null
  time_type: string
}

export interface SheetDetail extends SheetNames {
  times: SheetTime[]
}

/** Finds the times of a sheet, in the order in which they are included. */
function timesAmong(included: Resource[]): (sheet: Resource) => Resource[] {
  const times = included.filter(({ type }) => type === 'SignupSheetMetadata')
  const places = new Map(times.map(({ id }, place) => [id, place]))
  return (sheet) => {
    const found = relatedIds(sheet, 'signup_sheet_metadata').flatMap((id) => places.get(id) ?? [])
    return sortBy(found, (place) => place).flatMap((place) => times[place] ?? [])
  }
}

/** One text a key: whole numbers first and ascending, then the other keys as they appear. */
function conflictsOf(times: Resource[], keep: 'first' | 'last'): string[] {
  const texts = new Map<string, string>()
  for (const [key, text] of times.flatMap(({ attributes }) => Object.entries<string>(attributes['conflicts'] ?? {}))) {
    if (keep === 'last' || !texts.has(key)) texts.set(key, text)
  }
  return sortBy([...texts], ([key]) => (/^(0|[1-9]\d*)$/.test(key) ? Number(key) : undefined)).map(([, text]) => text)
}

export function sheetEntriesOf({ data, included }: { data: Resource[]; included: Resource[] }): SheetEntry[] {
  const timesOf = timesAmong(included)
  const getSheetWithConflicts = (sheet: Resource) => ({
    ...(sheet.attributes as Omit<SheetEntry, 'opensGroup'>),
    id: sheet.id,
    conflicts: conflictsOf(timesOf(sheet), 'last'),
  })
  const sheets = sortBy(
    data.map(getSheetWithConflicts),
    ({ sort_date }) => sort_date,
    ({ group_key }) => group_key,
    ({ sort_index }) => sort_index,
  )
  return sheets.map((sheet, place) => {
    const before = sheets[place - 1]
    // The index 0 doesn't tell: whoever takes a group's first position takes it along.
    return { ...sheet, opensGroup: sheet.title !== before?.title || sheet.group_key !== before?.group_key }
  })
}

/** "April 11: Greeter, Usher" */
export const positionsByTitle = (sheets: SheetEntry[]): string[] =>
  [...groupBy(sheets, ({ title }) => title)].map(
    ([title, ofTitle]) => `${title}: ${ofTitle.map(({ position_name }) => position_name).join(', ')}`,
  )

export function sheetDetailOf(sheet: Resource, included: Resource[] = []): SheetDetail {
  const times = timesAmong(included)(sheet)
  return {
    ...(sheet.attributes as SheetNames),
    id: sheet.id,
    conflicts: conflictsOf(times, 'first'),
    times: sortBy(
      times.map(({ attributes }) => attributes as SheetTime),
      ({ starts_at }) => starts_at,
    ),
  }
}
