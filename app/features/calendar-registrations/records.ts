// What the records of both areas need.

import type { Resource } from '@/core-services/requests/json_api'
import { segmentOf } from '@/core-services/requests/path_segment'

/** A campus or a category. */
export type Tag = Resource<{ name: string }>

/** Whether an id that a link gives can name anything. */
export const isUsableId = (id: string | undefined): id is string => segmentOf(id) !== undefined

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

/** "Campus 2" comes before "Campus 10". */
const withLongNumbers = (name: string) => name.replace(/\d+/g, (digits) => digits.padStart(12, '0'))

export const sortedInAnyCase = (tags: readonly Tag[]): Tag[] =>
  sortedBy(tags, ({ attributes }) => withLongNumbers(attributes.name?.toLowerCase() ?? ''))
