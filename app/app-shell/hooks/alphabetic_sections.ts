import { useMemo } from 'react'

interface AlphabeticSections<Item> {
  /** Each header, followed by its records. */
  sections: (string | Item)[]
  /** Where the headers stand in `sections`. */
  headerIndices: number[]
  headers: string[]
  findByIndex: (letter?: string) => number | undefined
}

/** "É" and "e" both belong under "E". */
function headerFor(label: string): string {
  const [first = ''] = label
  return first
    .toUpperCase()
    .normalize('NFKD')
    .replace(/[\u0300-\u036f]/g, '')
}

const isNumber = (header: string) => /^\d+$/.test(header)

function numbersFirst([one]: [string, number], [other]: [string, number]): number {
  if (isNumber(one) && isNumber(other)) return Number(one) - Number(other)
  return Number(isNumber(other)) - Number(isNumber(one))
}

/** Records without a label are left out. */
export function generateAlphabeticSections<Item>(
  options: readonly (Item | null | undefined)[],
  getOptionLabel: (item: Item) => string | null | undefined,
): AlphabeticSections<Item> {
  const groups = new Map<string, Item[]>()
  for (const item of options) {
    const label = item && getOptionLabel(item)
    if (!label) continue
    const header = headerFor(label)
    const group = groups.get(header)
    if (group) group.push(item)
    else groups.set(header, [item])
  }

  const sections: (string | Item)[] = []
  const positions = new Map<string, number>()
  for (const header of [...groups.keys()].sort()) {
    positions.set(header, sections.length)
    sections.push(header, ...(groups.get(header) ?? []))
  }
  const headers = [...positions].sort(numbersFirst)
  return {
    sections,
    headerIndices: headers.map(([, position]) => position),
    headers: headers.map(([header]) => header),
    findByIndex: (letter = '') => positions.get(letter),
  }
}

const none: readonly never[] = []

/** A list under one header for each letter, for lists whose headers stick to the top. */
export const useAlphabeticSections = <Item>({
  options = none,
  getOptionLabel,
}: {
  options?: readonly (Item | null | undefined)[] | undefined
  getOptionLabel: (item: Item) => string | null | undefined
}): AlphabeticSections<Item> =>
  useMemo(() => generateAlphabeticSections(options, getOptionLabel), [options, getOptionLabel])
