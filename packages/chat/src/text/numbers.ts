/** Texts that read as numbers become them, and everything else that is no number 0. */
export function assertKeysAreNumbers<Name extends string>(
  values: Partial<Record<Name, unknown>>,
): Record<Name, number> {
  const toNumber = (value: unknown) =>
    typeof value === 'number' ? value : (typeof value === 'string' && Number(value)) || 0
  return Object.fromEntries(Object.entries(values).map(([name, value]) => [name, toNumber(value)])) as Record<
    Name,
    number
  >
}
