/*
 * Lets a household choose who comes to an event, when and where, and sends it all as one creation.
 * The provider holds the choices; the form reads their settled version, hands it to the write on
 * Next and keeps the answer in state. That answer ends the unsaved changes and, once the screen is
 * in front, replaces the form with the page of the new group. There is a second way out: if
 * check-ins turn up while nothing is chosen, the form gives way to the list of households.
 */
import { useIsFocused } from '@react-navigation/native'
import { Button, maxBottomBarFontMultiplier, platformMargin, space, useTheme } from 'brindo'
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { type AppRoutes, type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { useWrite } from '@/core-services/query-cache/writes'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { useLatestCheckInGroups } from '../data/check_in_groups_api'
import { forgetPreCheckGroups } from '../data/pre_check_groups_api'
import type { HouseholdAtEvent } from '../data/records'
import { CheckInsScreenSetup } from '../parts/check_ins_screen_setup'
import { CheckedInBySelect } from './checked_in_by_select'
import { EditableHousehold } from './editable_household'
import { type NewPreCheck, preCheckCreation } from './pre_check_writes'
import { PreChecksProvider, useCheckedInById } from './pre_checks_context'
import { useHasPendingChoices, useHasPreCheckErrorAlerts, useSettledChoices } from './settled_choices'

/**
 * The key joins event and household, so other params on the same mounted screen start a fresh
 * provider instead of carrying one household's choices over to another.
 */
export const CheckInsEventHouseholdForm = ({ route: { params } }: ScreenProps<'CheckInsEventHouseholdForm'>) => (
  <PreChecksProvider key={`${params.eventId} ${params.householdId}`}>
    <CheckInsScreenSetup>
      <HouseholdForm {...params} />
    </CheckInsScreenSetup>
  </PreChecksProvider>
)

function HouseholdForm({ eventName, ...household }: AppRoutes['CheckInsEventHouseholdForm']) {
  const navigation = useNavigation()
  const [checkedInById] = useCheckedInById()
  const { chosen } = useSettledChoices()
  const [made, setMade] = useState<NewPreCheck>()
  // Once there is an answer the list passed here is empty, so choices that have just been sent
  // don't count as unsaved while the screen is being replaced.
  const hasChanges = useUnsavedChanges(made ? [] : Object.values(chosen).flat())
  const creation = useWrite(
    // Nobody waits for the list of households below.
    { ...preCheckCreation(household), thenRead: () => void forgetPreCheckGroups(household.eventId) },
    setMade,
  )
  // A chat message may have been opened above meanwhile.
  useOnceInFront(!!made, () => {
    const { eventId, householdSource, householdId } = household
    const group = { eventId, householdSource, householdId, preCheckGroupId: made?.preCheckGroupId ?? '' }
    navigation.replace('PreCheckGroupDetail', { ...group, displayAlreadyPreCheckedMessage: made?.isOthers })
  })
  // Flattened over all people, because a person may be present with an empty list: { a: [], b: []
  // } gives length 0 and counts as nothing chosen.
  const isEmpty = Object.values(chosen).flat().length === 0
  useWayToNewCodes(household, isEmpty)
  return (
    <SendingForm of={creation} hasChanges={hasChanges}>
      <EditableHousehold {...household} eventName={eventName} />
      <HouseholdListActionsFooter
        isEmpty={!household.householdId || isEmpty}
        onNext={() => creation.send({ chosen, checkedInById })}
      />
    </SendingForm>
  )
}

/** Whoever has been checked in at the kiosk meanwhile needs the codes, not this form. */
function useWayToNewCodes(household: HouseholdAtEvent, isFormEmpty: boolean): void {
  const { eventId, householdId: possibleHouseholdId } = household
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const visits = useLatestCheckInGroups(household).latest?.length ?? 0
  // The state has no setter and so keeps the count of the first render: 1 then and 2 later means
  // that somebody has checked in meanwhile.
  const [visitsBefore] = useState(visits)
  // An effect event sees the ids and navigation of the latest render, so the effect below can
  // depend on isOutdated alone and doesn't run again for other changes.
  const leave = useEffectEvent(() => navigation.replace('CheckInsHouseholdsList', { eventId, possibleHouseholdId }))
  // Choices in progress are never thrown away for this, and a form covered by another screen
  // waits: the value turns true when focus returns, and the effect leaves then.
  const isOutdated = visits > visitsBefore && isFormEmpty && isFocused
  useEffect(() => {
    if (isOutdated) leave()
  }, [isOutdated])
}

/**
 * Next is also held back while an error alert stands or a choice is pending, since what it sends
 * is the settled choices.
 */
function HouseholdListActionsFooter({ isEmpty, onNext }: { isEmpty: boolean; onNext: () => void }) {
  const { surface0, borderContrastLow } = useTheme()
  const hasErrorAlerts = useHasPreCheckErrorAlerts()
  const hasPendingChoices = useHasPendingChoices()
  return (
    <View style={[styles.footer, { backgroundColor: surface0, borderColor: borderContrastLow }]}>
      <CheckedInBySelect />
      <Button
        text="Next"
        maxFontSizeMultiplier={maxBottomBarFontMultiplier}
        disabled={isEmpty || hasErrorAlerts || hasPendingChoices}
        onPress={onNext}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space(2),
    paddingHorizontal: platformMargin,
    paddingVertical: space(1.5),
    borderTopWidth: 1,
  },
})
