import { Button, Heading, Text, useIsCramped, useTheme } from 'brindo'
import { StyleSheet } from 'react-native'
import { type MonetaryDonationHistoryInfo, PaymentMethodIcon, useDonationRecord } from '@/features/giving'
import { useSheet } from '@/ui-foundation/modal/sheet'
import { GivingPage, Line } from '../giving_layout'
import { EditorSheet } from '../recurring/editor_sheet'
import { Fact, type GiftIds, GivenOn, giftScreen, LowerPanel, TopPanel } from './detail_layout'
import {
  gatherDonationData,
  isNondeductible,
  paymentMethodText,
  paymentSourceText,
  withSlashes,
} from './donation_texts'
import { OtherGiverMark, RecurringMark } from './marks'
import { useHistorySettings } from './use_history_settings'

function MonetaryGift({ personId, donationId }: GiftIds) {
  const { recordsNondeductible } = useHistorySettings()
  const record = useDonationRecord(personId, donationId)
  const editor = useSheet<string>()
  const { donation, recurringDonation, funds, info } = gatherDonationData(record, personId)
  const { payment_method, payment_brand } = donation.attributes
  return (
    <>
      <GivingPage>
        <Summary info={info} />
        <LowerPanel>
          {funds.length > 1 ? (
            <Funds info={info} />
          ) : (
            <Fact heading="FUND">
              <Text>{info.fundNames}</Text>
            </Fact>
          )}
          {recurringDonation && (
            <Recurring
              schedule={recurringDonation.attributes.humanized_schedule ?? ''}
              onEdit={info.editable ? () => editor.open(recurringDonation.id) : undefined}
            />
          )}
          <Fact heading="PAYMENT METHOD">
            <Line>
              <PaymentMethodIcon methodType={payment_method} brand={payment_brand} />
              <Text style={styles.wrapping}>{paymentMethodText(donation)}</Text>
            </Line>
          </Fact>
          {recordsNondeductible && isNondeductible(donation) && <NonDeductibleInfo info={info} />}
        </LowerPanel>
      </GivingPage>
      <EditorSheet of={editor} refetch={record.refetch} />
    </>
  )
}

export const DonationDetail = giftScreen(MonetaryGift)

type InfoProps = { info: MonetaryDonationHistoryInfo }

function Summary({ info }: InfoProps) {
  const { textError } = useTheme()
  const isCramped = useIsCramped()
  return (
    <TopPanel>
      <Heading level={1} numberOfLines={1} adjustsFontSizeToFit allowFontScaling={!isCramped} style={styles.amount}>
        {info.amountText}
      </Heading>
      <GivenOn
        dateText={withSlashes(info.dateText)}
        giver={info.person}
        mark={info.givenByOther && <OtherGiverMark size={14} />}
      />
      {info.refunded && (
        <Heading level={3} style={{ color: textError }}>
          Refunded
        </Heading>
      )}
      {info.failed ? (
        <Heading level={3} style={{ color: textError }}>
          Failed
        </Heading>
      ) : null}
    </TopPanel>
  )
}

const Funds = ({ info }: InfoProps) => (
  <Fact heading="FUNDS">
    {info.fundDesignations.map(({ name, amount }, place) => (
      <Line key={place} spread>
        <Text style={styles.wrapping}>{name}</Text>
        <Text>{amount}</Text>
      </Line>
    ))}
  </Fact>
)

const Recurring = ({ schedule, onEdit }: { schedule: string; onEdit: (() => void) | undefined }) => (
  <Fact
    heading="RECURRING "
    mark={<RecurringMark />}
    action={
      onEdit && <Button minor secondary text="Edit" icon="general#pencil" accessibilityRole="link" onPress={onEdit} />
    }
  >
    <Text>{schedule.split(' ')[0]}</Text>
  </Fact>
)

function NonDeductibleInfo({ info }: InfoProps) {
  const source = paymentSourceText(info.paymentSource)
  return (
    <>
      {source ? (
        <Fact heading="PAYMENT TYPE AND SOURCE">
          <Text>{source}</Text>
        </Fact>
      ) : null}
      <Fact heading="TAX STATUS">
        <Text>Nondeductible</Text>
      </Fact>
    </>
  )
}

const styles = StyleSheet.create({
  amount: { fontSize: 60, lineHeight: 72 },
  wrapping: { flexShrink: 1 },
})
