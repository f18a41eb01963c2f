const longest = 10

/** "(555)123-4567", also for the beginning of a number. */
export const formatPhoneNumber = (digits: string) =>
  digits
    .replace(/^\d{6}/, '$&-')
    .replace(/^\d{3}/, '$&)')
    .replace(/^\d/, '($&')

/** The digits that a phone field stands for after somebody has changed its text. */
export function changedPhoneNumber(newText: string, shownText: string): string {
  // Whoever deletes a bracket or a dash means the digit before it.
  const deletesSeparator = newText.length < shownText.length && /\D$/.test(shownText)
  const typed = newText.replace(/\D/g, '').replace(/^[01]/, '')
  return (deletesSeparator ? typed.slice(0, -1) : typed).slice(0, longest)
}

export const isWholePhoneNumber = (digits: string): boolean => digits.length === longest

export const withDashes = (digits: string): string =>
  [digits.slice(0, 3), digits.slice(3, 6), digits.slice(6)].join('-')
