/** Groups in the order in which their keys first appear. The keys come from the service, so they may be any text. */
export function groupBy<Item, Key>(items: Item[], keyOf: (item: Item) => Key): Map<Key, [Item, ...Item[]]> {
  const groups = new Map<Key, [Item, ...Item[]]>()
  for (const item of items) {
    const key = keyOf(item)
    const group = groups.get(key)
    if (group) group.push(item)
    else groups.set(key, [item])
  }
  return groups
}

/** Of the items that share a key the first one stays. */
export const uniqueBy = <Item>(items: Item[], keyOf: (item: Item) => unknown): Item[] =>
  [...groupBy(items, keyOf).values()].map(([first]) => first)

type SortValue = string | number | null | undefined

function compare(a: SortValue, b: SortValue): number {
  if (a == null || b == null) return Number(a == null) - Number(b == null)
  return a < b ? -1 : Number(a > b)
}

/** Stable and ascending: texts character by character, numbers by value, missing values last. */
export const sortBy = <Item>(items: Item[], ...valuesOf: ((item: Item) => SortValue)[]): Item[] =>
  [...items].sort((a, b) => valuesOf.reduce((order, value) => order || compare(value(a), value(b)), 0))
