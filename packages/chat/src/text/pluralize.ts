const irregular = new Map([
  ['person', 'people'],
  ['reply', 'replies'],
])

export function chatPluralize(count: number, word: string, includeCount = true): string {
  const form = count === 1 ? word : (irregular.get(word) ?? `${word}s`)
  return includeCount ? `${count.toLocaleString()} ${form}` : form
}
