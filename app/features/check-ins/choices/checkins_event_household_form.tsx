import { Button, maxBottomBarFontMultiplier, platformMargin, Spinner, space, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { statusOf } from '@/core-services/requests/request_errors'
import { useEvent } from '../data/events_api'
import { createPreCheckGroup, useClearPreCheckGroups } from '../data/pre_check_groups_api'
import type { HouseholdAtEvent } from '../data/records'
import { CheckInsScreenSetup } from '../parts/check_ins_screen_setup'
import { useSingleWrite } from '../parts/use_single_write'
import { CheckedInBySelect } from './checked_in_by_select'
import { EditableHousehold } from './editable_household'
import {
  PreChecksProvider,
  useCheckedInById,
  useHasPendingChoices,
  useHasPreCheckErrorAlerts,
  usePreChecksFormData,
} from './pre_checks_context'

export function CheckInsEventHouseholdForm({ route }: ScreenProps<'CheckInsEventHouseholdForm'>) {
  const { eventName, ...household } = route.params
  return (
    <PreChecksProvider key={`${household.eventId} ${household.householdId}`}>
      <CheckInsScreenSetup>
        <EditableHousehold {...household} eventName={eventName} />
        <HouseholdListActionsFooter {...household} />
      </CheckInsScreenSetup>
    </PreChecksProvider>
  )
}

function HouseholdListActionsFooter(household: HouseholdAtEvent) {
  const { surface0, borderContrastLow } = useTheme()
  return (
    <View style={[styles.footer, { backgroundColor: surface0, borderColor: borderContrastLow }]}>
      <CheckedInBySelect />
      <SubmitButton {...household} />
    </View>
  )
}

function SubmitButton({ eventId, householdSource, householdId }: HouseholdAtEvent) {
  const navigation = useNavigation()
  const eventName = useEvent(eventId)?.attributes.name
  const preChecks = usePreChecksFormData()
  const hasErrorAlerts = useHasPreCheckErrorAlerts()
  const hasPendingChoices = useHasPendingChoices()
  const [checkedInById] = useCheckedInById()
  const clearPreCheckGroups = useClearPreCheckGroups(eventId)

  const submit = useSingleWrite(async () => {
    clearPreCheckGroups()
    const preCheckGroupId = await createPreCheckGroup({ eventId, householdId, checkedInById, preChecks })
      .catch((failure) => {
        // The household has one already.
        if (statusOf(failure) !== 409) throw failure
      })
      // The list of households below has read them again too early.
      .finally(() => void clearPreCheckGroups())
    if (!navigation.isFocused()) return
    if (preCheckGroupId) {
      navigation.replace('PreCheckGroupDetail', { eventId, householdSource, householdId, preCheckGroupId })
    } else {
      navigation.replace('CheckInsHouseholdsList', {
        eventId,
        eventName,
        householdSource,
        possibleHouseholdId: householdId,
        displayAlreadyPreCheckedMessage: true,
      })
    }
  })
  return (
    <>
      {submit.isRunning && (
        <View accessible role="progressbar" aria-label="Saving" style={styles.saving}>
          <Spinner size={20} />
        </View>
      )}
      <Button
        text="Next"
        maxFontSizeMultiplier={maxBottomBarFontMultiplier}
        disabled={!householdId || preChecks.length === 0 || hasErrorAlerts || hasPendingChoices}
        onPress={submit.run}
      />
    </>
  )
}

const styles = StyleSheet.create({
  saving: { width: 20, height: 20 },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space(2),
    paddingHorizontal: platformMargin,
    paddingVertical: space(1.5),
    borderTopWidth: 1,
  },
})
