import type { AttendeeType, SignupEvent } from '../signups/signup_records'

type Selection = AttendeeType['attributes']

/** The lines under a selection's name; the first three make up one. */
interface SelectionTexts {
  struck?: string | undefined
  price?: string | undefined
  soldOut?: string | undefined
  places?: string | undefined
}

const priceFormatter = (amount: number | null | undefined, text: string | null | undefined) =>
  amount != null && amount <= 0 ? 'Free' : text || undefined

export const isWaitlisted = (type: Selection): boolean =>
  Boolean(type.at_maximum_capacity || type.any_active_attendees_on_waitlist)

export function selectionTexts(type: Selection, event: SignupEvent['attributes']): SelectionTexts {
  const price = priceFormatter(type.price_cents, type.price_string)
  if (isWaitlisted(type) || event.at_maximum_capacity) {
    const hasPrices = event.registration_type !== 'simple' && !event.free
    return { struck: hasPrices ? price : undefined, soldOut: type.attendee_type_capacity_to_string || undefined }
  }
  const places =
    type.available_capacity && type.constrained_capacity != null ? `${type.constrained_capacity} remaining` : undefined
  if (!type.different_price_later) return { price: event.free ? undefined : price, places }
  return {
    struck: priceFormatter(type.price_later, type.price_later_string),
    price: `${price ?? ''}\n until ${type.price_now_expires_at ?? ''}`,
    places,
  }
}
