const ALPHABET = '0123456789ABCDEFGHJKMNPQRSTVWXYZ'

const randomBelow = (limit: number) => Math.floor(Math.random() * limit)

export function generatePlaceholderUlid({ offsetMs = 0 } = {}): string {
  const time = [...(Date.now() + offsetMs).toString(32).padStart(10, '0')].map((digit) => Number.parseInt(digit, 32))
  return [...time, ...Array.from({ length: 16 }, () => randomBelow(32))].map((digit) => ALPHABET[digit]).join('')
}

const timeOf = (ulid: string): number =>
  [...ulid.slice(0, 10)].reduce((time, digit) => time * 32 + ALPHABET.indexOf(digit), 0)

/** After those of the messages that are unsent, however quickly one follows another. */
export function generateTempMessageId(unsent: string[]): string {
  const offsets = unsent.map((id) => timeOf(id) + 1 - Date.now())
  return `${generatePlaceholderUlid({ offsetMs: Math.max(0, ...offsets) })}-temp`
}

/** Tells one send from another. It keeps no secret. */
export const insecureUUID = () =>
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) =>
    (place === 'x' ? randomBelow(16) : 8 + randomBelow(4)).toString(16),
  )
