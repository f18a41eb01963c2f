import { ShelfItem, Text, useTheme } from 'brindo'
import { SectionHeading } from '@/ui-foundation/headers/section_heading'
import type { AttendeeType, SignupEvent } from '../signups/signup_records'
import { PageShelf } from './page_shelf'
import { selectionTexts } from './selection_texts'

/** What one can choose at an event, with prices and places. */
export function EventAttendeeTypes({ event, attendeeTypes }: { event: SignupEvent; attendeeTypes: AttendeeType[] }) {
  if (attendeeTypes.length === 0) return null
  const items = attendeeTypes.map((type) => <Selection key={type.id} type={type} event={event} />)
  return (
    <>
      <SectionHeading title="Selections" />
      {items.length > 1 ? <PageShelf>{items}</PageShelf> : items}
    </>
  )
}

function Selection({ type, event }: { type: AttendeeType; event: SignupEvent }) {
  const { tint7, textError } = useTheme()
  const { struck, price, soldOut, places } = selectionTexts(type.attributes, event.attributes)
  const quiet = { color: tint7 }
  return (
    <ShelfItem multiline>
      <Text secondary>{type.attributes.name}</Text>
      {(struck || price || soldOut) && (
        <Text tertiary style={quiet}>
          {struck && (
            <Text tertiary style={[quiet, { textDecorationLine: 'line-through' }]}>
              {struck}
            </Text>
          )}
          {struck && ' '}
          {price}
          {soldOut && (
            <Text tertiary style={{ color: textError }}>
              {soldOut}
            </Text>
          )}
        </Text>
      )}
      {places && (
        <Text tertiary style={quiet}>
          {places}
        </Text>
      )}
    </ShelfItem>
  )
}
