import { platformMargin, space, useTheme } from 'brindo'
import { useNavigation } from '@/core-services/app-state/routes'
import { useGivingOrg, useHasInKindDonations, useHasPledges } from '@/features/giving'
import { ContactLine } from '@/ui-foundation/contact/contact_line'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { LinkRow } from '@/ui-foundation/lists/settings_rows'
import { GivingPage } from '../giving_layout'
import { orChurchPage } from '../web/or_church_page'

function MyGiving() {
  const { text3 } = useTheme()
  const { navigate } = useNavigation()
  const org = useGivingOrg({ refetchOnMount: true })
  const pledges = useHasPledges()
  const inKindDonations = useHasInKindDonations(org)
  const history = inKindDonations.length > 0 ? 'DonationHistoryChoices' : 'FullDonationHistory'
  const email = org?.attributes.giving_email_address
  return (
    <GivingPage>
      <ListSegment variant="no-surface">
        <LinkRow text="Donation history" icon="giving-history-o" onPress={() => navigate(history)} />
        <LinkRow text="Recurring donations" icon="giving-recurring-o" onPress={() => navigate('FullRecurringList')} />
        <LinkRow text="Payment methods" icon="payment-methods-o" onPress={() => navigate('PaymentMethodsList')} />
        <LinkRow text="Notifications" icon="bell-o" onPress={() => navigate('NotificationPreferences')} />
        {pledges.length > 0 && (
          <LinkRow text="Pledges" icon="giving-pledges-o" onPress={() => navigate('FullPledgesList')} />
        )}
        <LinkRow text="Statements" icon="giving-statements-o" onPress={() => navigate('FullStatementsList')} />
      </ListSegment>
      {email ? (
        <ContactLine
          tertiary
          email={email}
          purpose="help with donations"
          before={'Have questions about giving?\n'}
          link="Contact us"
          after=" for help."
          style={{ color: text3, paddingHorizontal: platformMargin, paddingVertical: space(3) }}
        />
      ) : null}
    </GivingPage>
  )
}

export const MyGivingIndexWrapper = orChurchPage(MyGiving)
