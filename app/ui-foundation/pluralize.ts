const pluralOf = (word: string) => (word === 'person' ? 'people' : `${word}s`)

/** "1 person", "2 people"; the word alone without `includeCount`. */
export function pluralize(count: number, word: string, includeCount = true): string {
  const form = count === 1 ? word : pluralOf(word)
  return includeCount ? `${count.toLocaleString()} ${form}` : form
}
