/** Requests whose address matches `key` are to be answered with this status and JSON text. */
export type Override = { key: string; value: { status: string; data?: string } }

/** The key of a row that has no pattern yet. */
const NO_PATTERN = '$new-request-filter'

export const newOverride: Override = { key: NO_PATTERN, value: { status: '' } }

export const patternOf = ({ key }: Override) => (key === NO_PATTERN ? '' : key)

export const withPattern = (row: Override, typed: string): Override => ({ ...row, key: typed || NO_PATTERN })

export const withStatus = ({ key, value }: Override, typed: string): Override => ({
  key,
  value: { ...value, status: typed.replace(/\D/g, '') },
})

/** An iPhone's keyboard curls the quotes that JSON needs straight. */
export const withPayload = ({ key, value: { status } }: Override, typed: string): Override => ({
  key,
  value: typed ? { status, data: typed.replace(/[“”]/g, '"') } : { status },
})

export function isValidJSON(text: string) {
  try {
    JSON.parse(text)
    return true
  } catch {
    return false
  }
}

export const isSoundPayload = (payload: string | undefined) => !payload || isValidJSON(payload)

export const isComplete = ({ key, value }: Override) =>
  key !== NO_PATTERN && value.status !== '' && isSoundPayload(value.data)

export function payloadLabel(payload: string) {
  const lines = payload.split('\n').filter(Boolean).length
  if (lines === 0) return 'Add payload'
  return lines === 1 ? 'Edit payload (1 line)' : `Edit payload (${lines.toLocaleString()} lines)`
}
