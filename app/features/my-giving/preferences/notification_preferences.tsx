import { useChoice } from '@/core-services/query-cache/choices'
import { changeMyGivingPreferences, type Donor, reloadDonor, useDonor } from '@/features/giving'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { RadioRow } from '@/ui-foundation/lists/settings_rows'
import { GivingPage } from '../giving_layout'
import { orChurchPage } from '../web/or_church_page'

function NotificationPreferences() {
  const { donor } = useDonor()
  return (
    <GivingPage>
      <SendEmailToSection donor={donor} />
      <SendRecieptsSection donor={donor} />
    </GivingPage>
  )
}

export const NotificationPreferencesWrapper = orChurchPage(NotificationPreferences)

const saving = { failure: 'There was a problem updating your Giving prefrences.', thenRead: reloadDonor }

function SendEmailToSection({ donor: { attributes } }: { donor: Donor }) {
  const addresses = attributes.email_addresses ?? []
  const { value: preferred, choose } = useChoice(attributes.giving_preferred_email_address || null, {
    name: 'giving e-mail address',
    send: (address) => changeMyGivingPreferences({ giving_preferred_email_address: address }),
    ...saving,
  })
  if (addresses.length < 2) return null
  return (
    <ListSegment variant="no-surface" heading="Send donor account emails to">
      {[null, ...addresses].map((address) => (
        <RadioRow
          key={address ?? 'all'}
          text={address ?? 'All emails'}
          checked={address === preferred}
          onPress={() => choose(address)}
        />
      ))}
    </ListSegment>
  )
}

const receiptChoices = { always: 'Always email me donation receipts', never: 'Never email me donations receipts' }

function SendRecieptsSection({ donor: { attributes } }: { donor: Donor }) {
  const { value: chosen, choose } = useChoice(attributes.sends_receipts ?? '', {
    name: 'giving receipts',
    send: (sends_receipts) => changeMyGivingPreferences({ sends_receipts }),
    ...saving,
  })
  return (
    <ListSegment variant="no-surface" heading="Send receipts when I give">
      {Object.entries(receiptChoices).map(([value, text]) => (
        <RadioRow key={value} text={text} checked={value === chosen} onPress={() => choose(value)} />
      ))}
    </ListSegment>
  )
}
