/*
 * Narrows a list of records to what a query asks for and sorts the rest. `select` pairs each
 * record with its attributes once, then applies filters, conditions and order, each to what the
 * step before left over. Range conditions and sorting share `order`, so both rank values alike.
 */
import { Refusal } from './answers.ts'
import { attributesOf, relationshipOf } from './presentation.ts'
import type { Condition, Query } from './query.ts'
import { type Attributes, refersTo, type StoredRecord } from './record_store.ts'
import type { View } from './record_types.ts'

/** Texts in which people search: a part of them is enough. */
const searchedTexts = ['name', 'title']

interface Candidate {
  record: StoredRecord
  attributes: Attributes
}

/** What `where[…]`, `filter` and `order` leave of the records, in order. */
export function select(records: StoredRecord[], query: Query, view: View): StoredRecord[] {
  let candidates = records.map((record) => ({ record, attributes: attributesOf(record, view) }))
  for (const name of query.filters) {
    candidates = candidates.filter(({ record }) => {
      const keeps = view.types.get(record.type)?.filters?.[name]
      // The name is looked up for each candidate, so with none left an unknown filter gives an
      // empty list instead of a refusal.
      if (!keeps) throw new Refusal(400, `filter=${name} is not known for ${record.type}`, 'filter')
      return keeps(record, view)
    })
  }
  for (const condition of query.conditions) {
    // One candidate that knows the name is enough, as records may hold different attributes. An
    // empty list can't tell whether a name exists, and a condition with only empty values asks for
    // what is missing; neither is refused.
    const known = candidates.some((candidate) => knows(candidate, condition.name, view))
    if (candidates.length > 0 && !known && condition.values.some(Boolean)) {
      throw new Refusal(400, `where[${condition.name}] is not known here`, `where[${condition.name}]`)
    }
    candidates = candidates.filter((candidate) => meets(candidate, condition, view))
  }
  return ordered(candidates, query.order).map(({ record }) => record)
}

function knows({ record, attributes }: Candidate, name: string, view: View): boolean {
  const special = view.types.get(record.type)?.where?.[name]
  return (
    special !== undefined || name === 'id' || name in attributes || relationshipOf(record, name, view) !== undefined
  )
}

function meets({ record, attributes }: Candidate, { name, operator, values }: Condition, view: View): boolean {
  const special = view.types.get(record.type)?.where?.[name]
  if (special) return values.some((value) => special(record, value, view))

  const held = name === 'id' ? record.id : attributes[name]
  if (operator !== 'is' && operator !== 'not') {
    // A missing attribute fails each bound. `order` ranks it last, so without the check it would
    // pass `gt`.
    return values.every((value) => held != null && compares(order(held, value), operator))
  }
  // An attribute hides a relationship of the same name. For a relationship, an empty value fits
  // when it is null.
  const related = name in attributes ? undefined : relationshipOf(record, name, view)
  const same = values.some((value) =>
    related !== undefined ? (value ? refersTo(related, value) : related === null) : equals(name, held, value),
  )
  // With several values, `is` needs one that fits, while `not` keeps a record only if none does.
  return same === (operator === 'is')
}

function equals(name: string, held: unknown, value: string): boolean {
  if (searchedTexts.includes(name))
    return String(held ?? '')
      .toLowerCase()
      .includes(value.trim().toLowerCase())
  // Searched texts don't get this far: there an empty value is part of every text and fits all
  // records.
  if (value === '') return held === null || held === undefined || held === ''
  if (typeof held === 'boolean') return held === (value === 'true' || value === '1')
  return Array.isArray(held) ? held.map(String).includes(value) : String(held) === value
}

const compares = (difference: number, operator: 'gt' | 'gte' | 'lt' | 'lte'): boolean =>
  ({ gt: difference > 0, gte: difference >= 0, lt: difference < 0, lte: difference <= 0 })[operator]

// Made once: `localeCompare` would make one for each pair, which takes seconds in a large church.
const alphabet = new Intl.Collator('en', { sensitivity: 'base', numeric: true })

/** Below 0 when `a` comes first. Times count as instants, whatever their offset; missing values come last. */
function order(a: unknown, b: unknown): number {
  if (a == null || b == null) return Number(a == null) - Number(b == null)
  const [first, second] = [measure(a), measure(b)]
  // Numbers are used only when both sides have one; otherwise both are compared as texts, where
  // "Room 9" still comes before "Room 10".
  if (first !== undefined && second !== undefined) return first - second
  return alphabet.compare(String(a), String(b))
}

function measure(value: unknown): number | undefined {
  if (typeof value === 'number' || typeof value === 'boolean') return Number(value)
  const text = String(value)
  // Blank text is ruled out first because `Number('')` is 0, which would rank it among the
  // numbers.
  const number = /^\d{4}-\d\d-\d\d/.test(text) ? Date.parse(text) : text.trim() ? Number(text) : Number.NaN
  return Number.isNaN(number) ? undefined : number
}

function ordered(candidates: Candidate[], by: Query['order']): Candidate[] {
  return candidates.toSorted((a, b) => {
    for (const { name, descending } of by) {
      const [first, second] = [a.attributes[name], b.attributes[name]]
      const difference = order(first, second)
      // Only two present values are turned round, so missing ones stay last in descending order
      // too.
      if (difference !== 0) return descending && first != null && second != null ? -difference : difference
    }
    return 0
  })
}
