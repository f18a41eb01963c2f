import { useState } from 'react'
import type { Donor } from '@/features/giving'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { RadioRow } from '@/ui-foundation/lists/settings_rows'
import { GivingPage } from '../giving_layout'
import { GivingPlaceholder } from '../giving_placeholder'
import { useVisitRead } from '../visit_reads'
import { orChurchPage } from '../web/or_church_page'
import { readPreferences, savePreferences } from './preference_saves'

function NotificationPreferences() {
  const [stored, reload] = useVisitRead(readPreferences)
  const [chosen, setChosen] = useState<Donor>()
  const donor = chosen ?? stored
  if (!donor) return <GivingPlaceholder hasFailed={donor === null} reload={reload} />

  const updateDonor = (changes: Donor['attributes']) => {
    const changed = { ...donor, attributes: { ...donor.attributes, ...changes } }
    setChosen(changed)
    savePreferences(changed)
  }
  return (
    <GivingPage>
      <SendEmailToSection donor={donor} updateDonor={updateDonor} />
      <SendRecieptsSection donor={donor} updateDonor={updateDonor} />
    </GivingPage>
  )
}

export const NotificationPreferencesWrapper = orChurchPage(NotificationPreferences)

interface SectionProps {
  donor: Donor
  updateDonor: (changes: Donor['attributes']) => void
}

function SendEmailToSection({ donor, updateDonor }: SectionProps) {
  const addresses = donor.attributes.email_addresses ?? []
  const preferred = donor.attributes.giving_preferred_email_address || null
  if (addresses.length < 2) return null
  return (
    <ListSegment variant="no-surface" heading="Send donor account emails to">
      {[null, ...addresses].map((address) => (
        <RadioRow
          key={address ?? 'all'}
          text={address ?? 'All emails'}
          checked={address === preferred}
          onPress={() => updateDonor({ giving_preferred_email_address: address })}
        />
      ))}
    </ListSegment>
  )
}

const receiptChoices = { always: 'Always email me donation receipts', never: 'Never email me donations receipts' }

const SendRecieptsSection = ({ donor, updateDonor }: SectionProps) => (
  <ListSegment variant="no-surface" heading="Send receipts when I give">
    {Object.entries(receiptChoices).map(([value, text]) => (
      <RadioRow
        key={value}
        text={text}
        checked={value === donor.attributes.sends_receipts}
        onPress={() => updateDonor({ sends_receipts: value })}
      />
    ))}
  </ListSegment>
)
