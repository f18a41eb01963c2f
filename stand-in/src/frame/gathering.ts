import type { Area } from './area.ts'

/** By name, except that each comes after those that it builds on. */
export function inOrder(named: Record<string, Area>): Area[] {
  const ordered = new Set<Area>()
  const add = (area: Area) => {
    for (const earlier of area.after ?? []) add(earlier)
    ordered.add(area)
  }
  for (const [, area] of Object.entries(named).toSorted(([a], [b]) => a.localeCompare(b, 'en'))) add(area)
  return [...ordered]
}

/** What the areas bring under names. A name that is taken twice would hide one of the two, so it is refused. */
export function gathered<T>(what: string, tables: (Record<string, T> | undefined)[]): Map<string, T> {
  const all = new Map<string, T>()
  for (const [name, value] of tables.flatMap((table) => Object.entries(table ?? {}))) {
    if (all.has(name)) throw new Error(`There are two ${what} named "${name}". Give one of them another name.`)
    all.set(name, value)
  }
  return all
}
