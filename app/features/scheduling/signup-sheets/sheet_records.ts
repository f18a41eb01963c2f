import type { Resource } from '@/core-services/requests/json_api'
import { relatedIds } from '@/core-services/requests/json_api'
import { sortBy } from '../list_rules'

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
  /** 0 opens a group. */
  sort_index: number | null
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
  const getSheetWithConflicts = (sheet: Resource): SheetEntry => ({
    ...(sheet.attributes as SheetEntry),
    id: sheet.id,
    conflicts: conflictsOf(timesOf(sheet), 'last'),
  })
  return sortBy(
    data.map(getSheetWithConflicts),
    ({ sort_date }) => sort_date,
    ({ group_key }) => group_key,
    ({ sort_index }) => sort_index,
  ).map((sheet, place, sheets) =>
    // Where the first position of a group is taken, the next one opens it.
    sheets[place - 1]?.title === sheet.title ? sheet : { ...sheet, sort_index: 0 },
  )
}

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
