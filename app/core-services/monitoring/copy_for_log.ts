/**
 * A deep copy, so that later changes don't reach a sent entry. Errors keep what makes them readable, nothing more: many
 * hold the service's answer, which on phones shows its whole text and address.
 */
export function copyForLog(value: unknown, above: unknown[] = []): unknown {
  if (typeof value === 'function') return undefined
  if (typeof value !== 'object' || value === null) return value
  if (above.includes(value)) return '[circular]'
  if (value instanceof Error) return { name: value.name, message: value.message, stack: value.stack }
  if (value instanceof Date) return value.toISOString()
  const path = [...above, value]
  if (Array.isArray(value)) return value.map((entry) => copyForLog(entry, path))
  return Object.fromEntries(Object.entries(value).map(([key, entry]) => [key, copyForLog(entry, path)]))
}
