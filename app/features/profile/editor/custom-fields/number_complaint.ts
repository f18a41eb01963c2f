import { isBlank } from '../../data/custom_fields'

type Limit = number | string | null | undefined

/** Only a hint: an invalid number is saved all the same. */
export function numberComplaint(text: string, { min, max }: { min?: Limit; max?: Limit }): string | undefined {
  const number = Number(text)
  const [hasMin, hasMax] = [!isBlank(min), !isBlank(max)]
  const isValid = !Number.isNaN(number) && !(hasMin && number < Number(min)) && !(hasMax && number > Number(max))
  if (isValid) return undefined
  if (hasMin) return hasMax ? `Must be between ${min} and ${max}` : `Must be at least ${min}`
  return hasMax ? `Must not exceed ${max}` : 'Invalid number'
}
