const longest = 10

/** "(555)123-4567", also for the beginning of a number. One from abroad stays as it is. */
export const formatPhoneNumber = (digits: string) =>
  digits
    .replace(/^[1-9]\d{5}/, '$&-')
    .replace(/^[1-9]\d{2}/, '$&)')
    .replace(/^[1-9]/, '($&')

/** No number anywhere is longer. */
const LONGEST_ANYWHERE = 15

/**
 * What a phone field stands for after somebody has changed its text: the digits, or with its plus sign or 0 a number
 * from abroad. That one, and one with too many digits, stays whole: the beginning of it is somebody else's.
 */
export function changedPhoneNumber(newText: string, shownText: string): string {
  // Whoever deletes a bracket or a dash means the digit before it.
  const deletesSeparator = newText.length < shownText.length && /\D$/.test(shownText)
  const digits = newText.replace(/\D/g, '')
  if (/^\s*\+(?!\D*1\D*\d)/.test(newText)) return `+${digits.slice(0, LONGEST_ANYWHERE)}`
  const typed = digits.replace(/^1/, '')
  return (deletesSeparator ? typed.slice(0, -1) : typed).slice(0, LONGEST_ANYWHERE)
}

export const isWholePhoneNumber = (number: string): boolean => /^[1-9]\d{9}$/.test(number)

/** Text messages go to numbers of ten digits alone. */
export const isNumberFromAbroad = (number: string): boolean => /^(?:\+[^1]|0)/.test(number) || number.length > longest

export const withDashes = (digits: string): string =>
  [digits.slice(0, 3), digits.slice(3, 6), digits.slice(6)].join('-')
