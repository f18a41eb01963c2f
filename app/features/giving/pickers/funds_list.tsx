/*
 * Lists the funds as radio rows and hands the whole fund to onPress, not just its id. With no
 * funds at all, a message takes the place of the rows.
 */
import { space, Text } from 'brindo'
import { StyleSheet } from 'react-native'
import { OptionListItem } from '@/ui-foundation/lists/option_list_item'
import type { Fund } from '../service/giving_records'

interface FundsListProps {
  allFunds: Fund[]
  /**
   * While undefined, no row is marked.
   */
  selectedFundId: string | undefined
  onPress: (fund: Fund) => void
}

export function FundsList({ allFunds, selectedFundId, onPress }: FundsListProps) {
  if (allFunds.length === 0) {
    return (
      <Text style={styles.none}>{'Currently there are no funds accepting donations.\nPlease check back later!'}</Text>
    )
  }
  // A missing name becomes an empty title, but an empty description becomes undefined, so it
  // counts as not given.
  return allFunds.map((fund) => (
    <OptionListItem
      key={fund.id}
      accessibilityRole="radio"
      name={fund.attributes.name ?? ''}
      description={fund.attributes.description || undefined}
      selected={fund.id === selectedFundId}
      onPress={() => onPress(fund)}
    />
  ))
}

const styles = StyleSheet.create({ none: { fontWeight: '500', textAlign: 'center', padding: space(3) } })
