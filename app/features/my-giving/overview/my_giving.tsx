import { useNavigation } from '@/core-services/app-state/routes'
import { useGivingOrg, useHasInKindDonations, useHasPledges } from '@/features/donations'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { GivingPage } from '../giving_layout'
import { LinkRow } from '../link_row'
import { MyGivingSkeleton } from '../my_giving_skeleton'
import { orChurchPage } from '../web/or_church_page'
import { ContactSupport } from './contact_support'

function MyGiving() {
  const { navigate } = useNavigation()
  const { data: org } = useGivingOrg({ refetchOnMount: true })
  const pledges = useHasPledges()
  const inKindDonations = useHasInKindDonations(org)
  if (!org || !pledges) return <MyGivingSkeleton />

  const history = inKindDonations.length > 0 ? 'DonationHistoryChoices' : 'FullDonationHistory'
  const email = org.attributes.giving_email_address
  return (
    <GivingPage>
      <ListSegment variant="no-surface">
        <LinkRow text="Donation history" glyph="giving-history-o" onPress={() => navigate(history)} />
        <LinkRow text="Recurring donations" glyph="giving-recurring-o" onPress={() => navigate('FullRecurringList')} />
        <LinkRow text="Payment methods" glyph="payment-methods-o" onPress={() => navigate('PaymentMethodsList')} />
        <LinkRow text="Notifications" glyph="bell-o" onPress={() => navigate('NotificationPreferences')} />
        {pledges.length > 0 && (
          <LinkRow text="Pledges" glyph="giving-pledges-o" onPress={() => navigate('FullPledgesList')} />
        )}
        <LinkRow text="Statements" glyph="giving-statements-o" onPress={() => navigate('FullStatementsList')} />
      </ListSegment>
      {email ? <ContactSupport message="Have questions about giving?" email={email} /> : null}
    </GivingPage>
  )
}

export const MyGivingIndexWrapper = orChurchPage(MyGiving)
