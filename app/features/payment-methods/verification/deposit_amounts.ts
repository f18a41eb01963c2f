// A deposit is less than a dollar. Its field holds nothing, or "0." and at most two digits.

/** What the field holds after its text has changed, by typing or by pasting. */
export function onInputChange(shown: string): string {
  if (shown === '' || shown === '$0') return ''
  if (shown === '0') return '0.'
  const digits = shown.replace(/^\$?0[.,]/, '').replace(/\D/g, '')
  return `0.${digits.slice(0, 2)}`
}

export const getMaskedValue = (held: string) => held && `$${held}`

/** In cents: "0.3" is 30. */
export const convertACHTextToNumber = (held: string) => Number(held.slice(2).padEnd(2, '0'))
