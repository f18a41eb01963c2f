import { Refusal } from './answers.ts'

/** A part of an address as text. */
export function decoded(part: string): string {
  try {
    return decodeURIComponent(part)
  } catch {
    throw new Refusal(400, 'The address is malformed')
  }
}
