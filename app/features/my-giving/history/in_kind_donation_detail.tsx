import { Heading, Text } from 'brindo'
import { StyleSheet } from 'react-native'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { DonationsManager, useInKindDonationRecord } from '@/features/giving'
import { GivingPage } from '../giving_layout'
import { Fact, type GiftIds, GivenOn, giftScreen, LowerPanel, TopPanel } from './detail_layout'

function InKindGift({ personId, donationId }: GiftIds) {
  const { attributes } = useCurrentPerson()
  const { data: donation, included } = useInKindDonationRecord(personId, donationId)
  const { funds } = DonationsManager.donationIncludesOf(included)
  const info = DonationsManager.formatInKindDonationHistoryInfo(donation, funds)
  return (
    <GivingPage>
      <TopPanel>
        <Heading level={1} numberOfLines={10} adjustsFontSizeToFit minimumFontScale={0.8} style={styles.description}>
          {info.description}
        </Heading>
        <GivenOn dateText={info.dateText} giver={`${attributes?.first_name ?? ''} ${attributes?.last_name ?? ''}`} />
      </TopPanel>
      <LowerPanel>
        <Fact heading="Fund">
          <Text>{info.fundName}</Text>
        </Fact>
        {info.amount && (
          <Fact heading="Fair Market Value">
            <Text>{info.amount}</Text>
          </Fact>
        )}
      </LowerPanel>
    </GivingPage>
  )
}

export const InKindDonationDetail = giftScreen(InKindGift)

const styles = StyleSheet.create({ description: { fontSize: 24, lineHeight: 28, textAlign: 'center' } })
