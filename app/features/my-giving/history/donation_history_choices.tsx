import type { ScreenProps } from '@/core-services/app-state/routes'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { LinkRow } from '@/ui-foundation/lists/settings_rows'
import { GivingPage } from '../giving_layout'

export const DonationHistoryChoices = ({ navigation }: ScreenProps<'DonationHistoryChoices'>) => (
  <GivingPage>
    <ListSegment variant="no-surface">
      <LinkRow text="Monetary Donations" onPress={() => navigation.navigate('FullDonationHistory')} />
      <LinkRow text="In-Kind Donations" onPress={() => navigation.navigate('InKindDonationsHistory')} />
    </ListSegment>
  </GivingPage>
)
