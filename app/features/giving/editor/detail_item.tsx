import { Text } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { useReadBehind } from '@/core-services/query-cache/reads'
import { withoutRepeats } from '@/core-services/requests/json_api'
import { EditingTextInput } from '@/ui-foundation/inputs/editing_text_input'
import { FundsList } from '../pickers/funds_list'
import { PickerSheet } from '../pickers/picker_sheet'
import { usePicker } from '../pickers/use_picker'
import { filteredAmount } from '../rules/amounts'
import type { EditedDesignation } from '../rules/donation_bodies'
import { allFunds } from '../service/form_hooks'
import type { Fund } from '../service/giving_records'
import { controlShape, Divider, EditorRow, SelectControl } from './editor_layout'

interface DetailItemProps {
  detail: EditedDesignation
  /** The church may have hidden them since. */
  giftFunds: Fund[]
  onChange: (changes: Partial<EditedDesignation>) => void
}

/** How much goes to one fund. */
export function DetailItem({ detail, giftFunds, onChange }: DetailItemProps) {
  const sheet = usePicker(({ id }: Fund) => onChange({ fundId: id }))
  const { data: openFunds = [], failure, isLoading, refetch } = useReadBehind(allFunds)
  const funds = withoutRepeats([...openFunds, ...giftFunds])
  const fund = funds.find(({ id }) => id === detail.fundId)

  function open() {
    if (failure) refetch()
    sheet.open()
  }

  return (
    <EditorRow>
      <View style={[controlShape, styles.amount]}>
        <Text>$</Text>
        <EditingTextInput
          accessibilityLabel="Donation amount"
          keyboardType="numeric"
          value={detail.amount}
          onChangeText={(text) => onChange({ amount: filteredAmount(text, detail.amount) ?? detail.amount })}
          style={styles.input}
        />
      </View>
      <Divider />
      <SelectControl label="Fund" text={fund?.attributes.name ?? ' '} onPress={open} style={styles.fund} />
      <PickerSheet name="Fund" isLoading={isLoading} {...sheet}>
        <FundsList allFunds={funds} selectedFundId={detail.fundId} onPress={sheet.pick} />
      </PickerSheet>
    </EditorRow>
  )
}

const styles = StyleSheet.create({
  amount: { flex: 4 },
  fund: { flex: 6 },
  input: { minWidth: 0, alignSelf: 'stretch' },
})
