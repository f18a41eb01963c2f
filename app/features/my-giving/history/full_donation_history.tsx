import { platformMargin, Switch, space, Text, tabBarHeight, useTheme } from 'brindo'
import { Suspense } from 'react'
import { StyleSheet, View } from 'react-native'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { useAsyncStorage } from '@/core-services/stored-values/use_async_storage'
import { DonationsManager, useMonetaryDonationHistory } from '@/features/giving'
import { growing } from '@/ui-foundation/lists/growing'
import { GivingList } from '../giving_layout'
import { GivingPlaceholder } from '../giving_placeholder'
import { MyGivingSkeleton } from '../my_giving_skeleton'
import { useFailureAlert } from '../use_failure_alert'
import { orChurchPage } from '../web/or_church_page'
import { HistoryListItem } from './history_list_item'
import { useHistorySettings } from './use_history_settings'

function FullDonationHistory() {
  const [storedFilter, setFilter] = useAsyncStorage('@Giving:donation_filter', false, true)
  const deductibleOnly = storedFilter === true
  const { isLoaded, hasFailed, recordsNondeductible, hasGivenNondeductible } = useHistorySettings()
  const nondeductibleGiving = recordsNondeductible && hasGivenNondeductible
  return (
    <>
      {nondeductibleGiving && <FilterSwitch isOn={deductibleOnly} onChange={setFilter} />}
      {/* The switch stays under the finger while the other list loads. */}
      <Suspense key={String(deductibleOnly)} fallback={<MyGivingSkeleton />}>
        <Donations
          deductibleOnly={deductibleOnly}
          nondeductibleGiving={nondeductibleGiving}
          canShow={isLoaded}
          cannotShow={hasFailed}
        />
      </Suspense>
    </>
  )
}

export const FullDonationHistoryWrapper = orChurchPage(FullDonationHistory)

interface DonationsProps {
  deductibleOnly: boolean
  nondeductibleGiving: boolean
  /** The gifts are asked for before. */
  canShow: boolean
  cannotShow: boolean
}

function Donations({ deductibleOnly, nondeductibleGiving, canShow, cannotShow }: DonationsProps) {
  const { id: personId } = useCurrentPerson()
  const history = useMonetaryDonationHistory(deductibleOnly)
  useFailureAlert(history, 'There was a problem loading your donation history.')
  const hasFailed = cannotShow || !!history.failure
  if (!canShow || hasFailed) return <GivingPlaceholder hasFailed={hasFailed} />
  return (
    <GivingList
      data={history.donations}
      emptyText="No donations yet."
      {...growing(history)}
      renderItem={({ item }) => (
        <HistoryListItem
          info={DonationsManager.formatMonetaryDonationHistoryInfo(item, history, personId)}
          nondeductibleGiving={nondeductibleGiving}
        />
      )}
    />
  )
}

function FilterSwitch({ isOn, onChange }: { isOn: boolean; onChange: (isOn: boolean) => void }) {
  const { surface0, borderContrastLow, textSuccess } = useTheme()
  return (
    <View style={[styles.filter, { backgroundColor: surface0, borderColor: borderContrastLow }]}>
      <Text style={styles.label}>Hide nondeductible donations</Text>
      <Switch
        accessibilityLabel="Toggle nondeductible donations"
        trackColor={{ true: textSuccess }}
        value={isOn}
        onValueChange={onChange}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  filter: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space(1),
    minHeight: tabBarHeight,
    paddingHorizontal: platformMargin,
    borderBottomWidth: 1,
  },
  label: { flex: 1 },
})
