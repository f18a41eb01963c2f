import { platformMargin, Switch, space, Text, tabBarHeight, useTheme } from 'brindo'
import { Suspense } from 'react'
import { StyleSheet, View } from 'react-native'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { useAsyncStorage } from '@/core-services/stored-values/use_async_storage'
import { DonationsManager, useMonetaryDonationHistory } from '@/features/giving'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { growing } from '@/ui-foundation/lists/growing'
import { GivingList } from '../giving_layout'
import { MyGivingSkeleton } from '../my_giving_skeleton'
import { orChurchPage } from '../web/or_church_page'
import { HistoryListItem } from './history_list_item'
import { useHistorySettings } from './use_history_settings'

function FullDonationHistory() {
  const [storedFilter, setFilter] = useAsyncStorage('@Giving:donation_filter', false, true)
  const deductibleOnly = storedFilter === true
  return (
    <>
      <Suspense>
        <FilterSwitch isOn={deductibleOnly} onChange={setFilter} />
      </Suspense>
      {/* The switch stays under the finger while the other list loads, and when it fails. */}
      <View style={styles.list}>
        <Loaded key={String(deductibleOnly)} followsTicks loading={<MyGivingSkeleton />}>
          <Donations deductibleOnly={deductibleOnly} />
        </Loaded>
      </View>
    </>
  )
}

export const FullDonationHistoryWrapper = orChurchPage(FullDonationHistory)

function Donations({ deductibleOnly }: { deductibleOnly: boolean }) {
  const { id: personId } = useCurrentPerson()
  const history = useMonetaryDonationHistory(deductibleOnly)
  const { marksNondeductible } = useHistorySettings()
  return (
    <GivingList
      data={history.donations}
      emptyText="No donations yet."
      {...growing(history)}
      renderItem={({ item }) => (
        <HistoryListItem
          info={DonationsManager.formatMonetaryDonationHistoryInfo(item, history, personId)}
          nondeductibleGiving={marksNondeductible}
        />
      )}
    />
  )
}

function FilterSwitch({ isOn, onChange }: { isOn: boolean; onChange: (isOn: boolean) => void }) {
  const { surface0, borderContrastLow, textSuccess } = useTheme()
  if (!useHistorySettings().marksNondeductible) return null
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
  list: { flex: 1 },
})
