// What the records of both areas need.
import type { Resource } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'

/** A campus or a category. */
export type Tag = Resource<{ name: string }>

export const ofType = <Kind extends Resource>(included: readonly Resource[] | undefined, type: string): Kind[] =>
  (included ?? []).filter((record): record is Kind => record.type === type)

export function relatedId({ relationships }: Pick<Resource, 'relationships'>, name: string): string | undefined {
  const related = relationships?.[name]?.data
  return Array.isArray(related) ? undefined : related?.id
}

/** Whether an id that a link gives can name anything. */
export function isUsableId(id: string | undefined): id is string {
  try {
    return pathSegment(id ?? '') !== ''
  } catch {
    return false
  }
}

type TextOf<Item> = (item: Item) => string | null | undefined

/** A copy, ordered by character codes. Items that no text tells apart keep their order. */
export const sortedBy = <Item>(items: readonly Item[], ...texts: TextOf<Item>[]): Item[] =>
  [...items].sort((a, b) => {
    for (const textOf of texts) {
      const [first, second] = [textOf(a) ?? '', textOf(b) ?? '']
      if (first !== second) return first < second ? -1 : 1
    }
    return 0
  })

export const sortedInAnyCase = (tags: readonly Tag[]): Tag[] =>
  sortedBy(tags, ({ attributes }) => attributes.name?.toLowerCase())
