const digits = '0123456789ABCDEFGHJKMNPQRSTVWXYZ'

let made = 0

const inBase32 = (value: number, length: number): string =>
  [...value.toString(32).padStart(length, '0')].map((digit) => digits[Number.parseInt(digit, 32)]).join('')

/** An id that sorts as a text by its time, and within a millisecond by the order of making. */
export const ulidAt = (time: Date): string => inBase32(time.getTime(), 10) + inBase32(++made, 16)
