/**
 * Reads a request's query parameters into one structure without looking at any records. Unusable
 * numbers fall back to defaults and unknown keys are passed over, so nothing here refuses a
 * request. Names are not checked against any type.
 */
export interface Condition {
  name: string
  operator: 'is' | 'gt' | 'gte' | 'lt' | 'lte' | 'not'
  values: string[]
}

export interface Query {
  conditions: Condition[]
  filters: string[]
  /** Attribute names, the first being the most important one. */
  order: { name: string; descending: boolean }[]
  /** Paths such as ["event", "location"]. */
  include: string[][]
  fields: Map<string, Set<string>>
  perPage: number
  offset: number
}

const defaultPage = 25

/**
 * Empty items vanish, because `flatMap` flattens `[]` to nothing: `a, ,b` gives `a` and `b`.
 */
const list = (text: string | null): string[] => (text ?? '').split(',').flatMap((item) => item.trim() || [])

export function readQuery(search: URLSearchParams): Query {
  const number = (name: string, fallback: number) => {
    const value = Number(search.get(name) ?? fallback)
    // `-1`, `2.5` and `abc` give the fallback, but 0 is kept.
    return Number.isInteger(value) && value >= 0 ? value : fallback
  }
  return {
    conditions: readConditions(search),
    filters: list(search.get('filter')),
    order: list(search.get('order') ?? search.get('sort')).map((name) => ({
      name: name.replace(/^-/, ''),
      descending: name.startsWith('-'),
    })),
    include: list(search.get('include')).map((path) => path.split('.')),
    fields: readFields(search),
    perPage: number('per_page', defaultPage),
    offset: number('offset', 0),
  }
}

function readConditions(search: URLSearchParams): Condition[] {
  const conditions = new Map<string, Condition>()
  for (const [key, value] of search) {
    // `where[age][gt]` gives the name `age` and the operator `gt`. An unknown operator fails the
    // whole pattern, so its condition is ignored; empty brackets match and count as `is` below.
    const [, name, operator = 'is'] = /^where\[([^\]]+)\](?:\[(gt|gte|lt|lte|not|)\])?$/.exec(key) ?? []
    if (!name) continue
    // Grouped by the whole key: a repeated `where[age]` collects its values in one condition,
    // while `where[age][gt]` and `where[age][lt]` stay two.
    const condition = conditions.get(key)
    if (condition) condition.values.push(value)
    else conditions.set(key, { name, operator: (operator || 'is') as Condition['operator'], values: [value] })
  }
  return [...conditions.values()]
}

function readFields(search: URLSearchParams): Map<string, Set<string>> {
  const fields = new Map<string, Set<string>>()
  for (const [key, value] of search) {
    const type = /^fields\[([^\]]+)\]$/.exec(key)?.[1]
    // If a type is named twice, the later list replaces the earlier one.
    if (type) fields.set(type, new Set(list(value)))
  }
  return fields
}
