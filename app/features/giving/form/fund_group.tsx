import { FundsList } from '../pickers/funds_list'
import { PickerSheet } from '../pickers/picker_sheet'
import { usePicker } from '../pickers/use_picker'
import type { Fund } from '../service/giving_records'
import { SelectionButton } from './selection_button'

interface FundGroupProps {
  availableFunds: Fund[]
  selectedFund: Fund | undefined
  onSelectFund: (fund: Fund) => void
}

export function FundGroup({ availableFunds, selectedFund, onSelectFund }: FundGroupProps) {
  const sheet = usePicker(onSelectFund)
  const invitation = availableFunds.length > 0 ? 'Select a fund' : 'No funds currently accepting donations'
  const fundName = selectedFund?.attributes.name ?? invitation
  return (
    <>
      <SelectionButton title="Fund" buttonText={fundName} onPress={sheet.open} />
      <PickerSheet name="Fund" {...sheet}>
        <FundsList allFunds={availableFunds} selectedFundId={selectedFund?.id} onPress={sheet.pick} />
      </PickerSheet>
    </>
  )
}
