/** Compares versions such as "2026.10.1" part by part; a missing part counts as 0. */
export function isNewerVersion(version: string, than: string): boolean {
  const parts = version.split('.').map(Number)
  const otherParts = than.split('.').map(Number)
  for (let index = 0; index < Math.max(parts.length, otherParts.length); index++) {
    const difference = (parts[index] ?? 0) - (otherParts[index] ?? 0)
    if (difference !== 0) return difference > 0
  }
  return false
}
