import type { RequestData } from './request_args'

type Pair = [name: string, value: string]

const hasValue = (value: unknown) => value !== undefined && value !== null

/** An empty list is left out: as a list of fields it would ask for no attributes at all. */
function joinedPair(name: string, value: unknown): Pair[] {
  const values = [value].flat().filter(hasValue)
  return values.length > 0 ? [[name, values.join(',')]] : []
}

function conditionPairs(name: string, value: unknown): Pair[] {
  if (Array.isArray(value)) return value.map((one) => [`where[${name}][]`, String(one)])
  return joinedPair(`where[${name}]`, value)
}

export const queryPairs = ({ fields = {}, where = {}, perPage, data: _record, ...plain }: RequestData): Pair[] => [
  ...Object.entries(fields).flatMap(([type, names]) => joinedPair(`fields[${type}]`, names)),
  ...Object.entries(where).flatMap(([name, value]) => conditionPairs(name, value)),
  ...Object.entries({ per_page: perPage, ...plain }).flatMap(([name, value]) => joinedPair(name, value)),
]

export function withQuery(address: string, pairs: Pair[]): string {
  const query = pairs.map((pair) => pair.map(encodeURIComponent).join('=')).join('&')
  return query ? `${address}?${query}` : address
}
