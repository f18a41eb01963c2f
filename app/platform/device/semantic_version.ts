const form = /^(\d+)\.(\d+)\.(\d+)(?:-([0-9a-z.-]+))?(?:\+[0-9a-z.-]+)?$/i
const isNumber = (part: string) => /^\d+$/.test(part)

function read(version: string) {
  const [, major, minor, patch, preview] = form.exec(version) ?? []
  if (!major || !minor || !patch) throw new Error(`"${version}" is no semantic version`)
  return { numbers: [major, minor, patch], preview: preview?.split('.') }
}

function compareParts(first: string, second: string): number {
  if (isNumber(first) && isNumber(second)) return Number(first) - Number(second)
  if (isNumber(first) !== isNumber(second)) return isNumber(first) ? -1 : 1
  return first < second ? -1 : Number(first > second)
}

function compareLists(first: string[], second: string[]): number {
  for (const [index, part] of first.entries()) {
    const other = second[index]
    const difference = other === undefined ? 1 : compareParts(part, other)
    if (difference !== 0) return difference
  }
  return first.length - second.length
}

/** Below 0 when the first version comes before the second. Fails on a text that is none. */
export function compareVersions(first: string, second: string): number {
  const one = read(first)
  const other = read(second)
  const difference = compareLists(one.numbers, other.numbers)
  if (difference !== 0) return difference
  if (one.preview && other.preview) return compareLists(one.preview, other.preview)
  // "5.2.0-beta" comes before "5.2.0".
  return Number(!one.preview) - Number(!other.preview)
}

const withThreeNumbers = (version: string) => [...version.split('.'), '0', '0'].slice(0, 3).join('.')

/** For the app stores, whose versions may be as short as "2.1". */
export const isNewerVersion = (version: string, than: string): boolean =>
  compareVersions(withThreeNumbers(version), withThreeNumbers(than)) > 0
