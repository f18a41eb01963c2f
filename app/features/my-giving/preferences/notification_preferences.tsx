import { Text } from 'brindo'
import { useState } from 'react'
import type { Donor } from '@/features/donations'
import { ListItem, ListSegment } from '@/ui-foundation/lists/list_segment'
import { GivingPage } from '../giving_layout'
import { MyGivingSkeleton } from '../my_giving_skeleton'
import { useVisitRead } from '../visit_reads'
import { orChurchPage } from '../web/or_church_page'
import { readPreferences, savePreferences } from './preference_saves'

function NotificationPreferences() {
  const [stored] = useVisitRead(readPreferences)
  const [chosen, setChosen] = useState<Donor>()
  const donor = chosen ?? stored
  if (!donor) return <MyGivingSkeleton />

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
        <Choice
          key={address ?? 'all'}
          text={address ?? 'All emails'}
          isChosen={address === preferred}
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
      <Choice
        key={value}
        text={text}
        isChosen={value === donor.attributes.sends_receipts}
        onPress={() => updateDonor({ sends_receipts: value })}
      />
    ))}
  </ListSegment>
)

const Choice = ({ text, isChosen, onPress }: { text: string; isChosen: boolean; onPress: () => void }) => (
  <ListItem accessibilityRole="radio" accessibilityState={{ checked: isChosen }} onPress={onPress}>
    <ListItem.Content>
      <Text style={{ flexShrink: 1 }}>{text}</Text>
      <ListItem.SelectedIcon selected={isChosen} />
    </ListItem.Content>
  </ListItem>
)
