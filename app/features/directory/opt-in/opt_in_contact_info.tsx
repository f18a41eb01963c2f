/*
 * Offers the choice between hiding a person's contact details and showing selected ones, and with
 * hiding the option of being contacted by email through the app. Changes to a single phone number
 * or address go out through `onCheckedChange`, while the two modes go out through `onUpdate` as a
 * changed copy of the person. Nothing is stored here, so a tick moves when the owner passes the
 * new record back in.
 */
import { Heading, space, Text } from 'brindo'
import { useCurrentPerson } from '@/core-services/session/session_context'
import type { OptInFieldItem, OptInPersonData } from '../opt_in_records'
import { useOrgPrivacyEnabled } from '../org_privacy'
import { contactTexts } from './contact_texts'
import { OptInItem, OptInItems } from './opt_in_item'

interface OptInContactInfoProps {
  personData: OptInPersonData
  /** The phone numbers and e-mail addresses. */
  items: OptInFieldItem[]
  onCheckedChange: (value: boolean, item: OptInFieldItem) => void
  onUpdate: (personData: OptInPersonData) => void
}

/** How others may reach a person: by what is shown, or by a mail through the app. */
export const OptInContactInfo = (props: OptInContactInfoProps) => (
  <>
    <ContactHeader />
    <ContactChoices {...props} />
  </>
)

const ContactHeader = () => (
  <Heading level={4} style={{ marginTop: space(1.5), marginBottom: space(0.5) }}>
    Contact information
  </Heading>
)

/**
 * The person signed in is recognised by id, which decides between "me" and the first name in the
 * texts.
 */
const useContactTexts = (person: OptInPersonData) => contactTexts(person, useCurrentPerson().id === person.personId)

function ContactChoices({ personData, items, onCheckedChange, onUpdate }: OptInContactInfoProps) {
  const isChurchPrivate = useOrgPrivacyEnabled()
  const texts = useContactTexts(personData)
  // A missing or null setting counts as showing, so one of the two radio buttons is always on.
  const isHidden = Boolean(personData.directory_privacy_mode_enabled)

  const handlePrivacyModeChange = (hides: boolean) => onUpdate({ ...personData, directory_privacy_mode_enabled: hides })
  // The mode is kept as a word, not a boolean, and the box below is ticked for exactly 'enabled'.
  // A record without a mode therefore appears unticked.
  const handleContactModeChange = (allows: boolean) =>
    onUpdate({ ...personData, directory_private_contact_mode: allows ? 'enabled' : 'disabled' })

  // This has to come before the check for empty `items`: with privacy on, the phone numbers and
  // addresses are not offered, and the box for being contacted stands alone.
  if (isChurchPrivate) return <ContactInfoItem person={personData} onCheckedChange={handleContactModeChange} />
  // With nothing to hide or show, neither mode can be changed here and the stored values stay as
  // they are.
  if (items.length === 0) return <Text footnote>{texts.nothingToShow}</Text>
  return (
    <>
      <OptInItem
        radio
        item={{ textMessage: texts.hide, value: isHidden }}
        onCheckedChange={() => handlePrivacyModeChange(true)}
      >
        <ContactInfoItem person={personData} disabled={!isHidden} onCheckedChange={handleContactModeChange} />
      </OptInItem>
      <OptInItem
        radio
        item={{ textMessage: 'Show selected contact info', value: !isHidden }}
        onCheckedChange={() => handlePrivacyModeChange(false)}
      >
        <OptInItems items={items} disabled={isHidden} onCheckedChange={onCheckedChange} />
      </OptInItem>
    </>
  )
}

interface ContactInfoItemProps {
  person: OptInPersonData
  disabled?: boolean
  onCheckedChange: (value: boolean) => void
}

/**
 * Without an email address the box is disabled whatever the caller passes, but it still shows the
 * stored mode, and the explanation below it gives the reason.
 */
function ContactInfoItem({ person, disabled, onCheckedChange }: ContactInfoItemProps) {
  const { allow, explanation } = useContactTexts(person)
  return (
    <OptInItem
      item={{ textMessage: allow, value: person.directory_private_contact_mode === 'enabled' }}
      disabled={disabled || !person.hasEmailAddress}
      onCheckedChange={onCheckedChange}
    >
      <Text footnote>{explanation}</Text>
    </OptInItem>
  )
}
