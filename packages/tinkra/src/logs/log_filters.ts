/*
 * Defines the filters in two forms and converts between them: a `FilterSet` with a list of texts
 * for each kind, and a flat list of `FilterRow`s that a form can edit. `logFilterSettingsOf`
 * checks a stored value before it becomes settings, and `messageMatches` tests a message's text
 * against patterns.
 */
import { isRecord } from '../stored_record'

export const LogTypeOption = { info: 'info', log: 'log', warn: 'warn', error: 'error' } as const
export type LogType = keyof typeof LogTypeOption

export const LogFilterOption = {
  typeIs: 'typeIs',
  typeIsNot: 'typeIsNot',
  contains: 'contains',
  doesNotContain: 'doesNotContain',
} as const
export type FilterKind = keyof typeof LogFilterOption

/** The entries of one list are alternatives; the four lists must all agree. */
export type FilterSet = Record<FilterKind, string[]>
export type FilterRow = { type: FilterKind; value: string }
type LogFilterSettings = { enabled: boolean; filters: FilterSet }

const kinds = Object.values(LogFilterOption)

/**
 * With `in` instead of `Object.hasOwn`, "constructor" would count as a log type through the
 * prototype.
 */
export const isLogType = (value: string): value is LogType => Object.hasOwn(LogTypeOption, value)
export const isTypeKind = (kind: FilterKind) => kind === 'typeIs' || kind === 'typeIsNot'

const filterSet = (listOf: (kind: FilterKind) => string[]) =>
  Object.fromEntries(kinds.map((kind) => [kind, listOf(kind)])) as FilterSet

export const filtersOf = (rows: FilterRow[]): FilterSet =>
  filterSet((kind) => rows.filter(({ type }) => type === kind).map(({ value }) => value))

/**
 * Rows come out grouped in the order of `kinds`, so a round trip through `filtersOf` can reorder
 * them: `contains` "a" before `typeIs` "log" comes back after it.
 */
export const rowsOf = (filters: FilterSet): FilterRow[] =>
  kinds.flatMap((type) => filters[type].map((value) => ({ type, value })))

/** The value stays where it still makes sense. */
export function withKind({ type, value }: FilterRow, kind: FilterKind): FilterRow {
  // `contains` "warn" turned into `typeIs` keeps its value, while "warning" is emptied. A type
  // turned into a text kind is emptied too.
  const keepsValue = isTypeKind(kind) ? isLogType(value) : !isTypeKind(type)
  return { type: kind, value: keepsValue ? value : '' }
}

function matches(pattern: string, text: string) {
  try {
    return new RegExp(pattern).test(text)
  } catch {
    // A console call must never throw.
    return text.includes(pattern)
  }
}

export function messageMatches(patterns: string[], args: unknown[]) {
  // Only texts count: ['loaded', { id: 1 }, 'all'] is tested as "loaded all".
  const text = args.filter((argument) => typeof argument === 'string').join(' ')
  return patterns.some((pattern) => matches(pattern, text))
}

const isTextList = (list: unknown) => Array.isArray(list) && list.every((entry) => typeof entry === 'string')

/** Undefined for a record of another shape. A missing list is an empty one. */
export function logFilterSettingsOf(stored: unknown): LogFilterSettings | undefined {
  if (!isRecord(stored)) return undefined
  const { enabled, filters } = stored
  if (typeof enabled !== 'boolean' || !isRecord(filters)) return undefined
  if (!kinds.every((kind) => isTextList(filters[kind] ?? []))) return undefined
  return { enabled, filters: filterSet((kind) => (filters[kind] ?? []) as string[]) }
}
