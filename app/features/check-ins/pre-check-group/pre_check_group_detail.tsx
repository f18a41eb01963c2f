import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { FeatureEnabled } from '@/app-shell/feature_flags'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { type AppRoutes, type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { useVexo, useVexoReconnection } from '@/core-services/live/use_vexo'
import { Alert } from '@/platform/windows/alert'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import { spelled } from '@/ui-foundation/spelled'
import { useSpokenChanges } from '@/ui-foundation/use_spoken_changes'
import { PreChecksProvider } from '../choices/pre_checks_context'
import { PreCheckQRCode } from '../codes/pre_check_qr_code'
import { CheckOutSecurityCodes } from '../codes/security_bar_code'
import { useAnnouncedCheckIns, useLatestCheckInGroups } from '../data/check_in_groups_api'
import { useEvent } from '../data/events_api'
import { useVisiblePeople } from '../data/households_api'
import { forgetPreCheckGroups, type PreCheckGroupData, usePreCheckGroup } from '../data/pre_check_groups_api'
import { CheckInsScreenSetup } from '../parts/check_ins_screen_setup'
import { SOMETHING_WENT_WRONG } from '../parts/failure_alerts'
import { HouseholdList } from '../parts/household_list'
import { OutdatedNote } from '../parts/outdated_note'
import { usePersonSheet } from '../parts/use_person_sheet'
import { AlreadyPreCheckedMessage } from './already_pre_checked_message'
import { CheckInTabs, useSelectedTab } from './check_in_tabs'
import { EditButton } from './edit_button'
import { PersonRow } from './person_row'
import { isListedOn, isPartlyCheckedIn, openCodesOf, partOf, standingOf, TABS } from './person_standing'
import { SharedCodeSheet } from './shared_code_sheet'
import { StartOverButton } from './start_over_button'

type Toggle = ReturnType<typeof useModal>

/** What a household shows at the church: its QR code at the kiosk, its security codes at the pick-up. */
export function PreCheckGroupDetail({ route }: ScreenProps<'PreCheckGroupDetail'>) {
  // Above the frame, so that "Try Again" leads back into the edits.
  const editor = useModal()
  const banner = useModal(route.params.displayAlreadyPreCheckedMessage)
  return (
    <PreChecksProvider key={route.params.preCheckGroupId}>
      <CheckInsScreenSetup>
        <PreCheckGroupPage {...route.params} editor={editor} banner={banner} />
      </CheckInsScreenSetup>
    </PreChecksProvider>
  )
}

function useLiveUpdates({ vexoSubscribeUrl, vexoChannel, refetch, refetchChannel }: PreCheckGroupData): void {
  useVexo(vexoSubscribeUrl, vexoChannel.id, 'check_in_group.created', () => refetch())
  useVexoReconnection(() => {
    refetch()
    if (!vexoChannel.id) refetchChannel()
  })
}

function PreCheckGroupPage(props: AppRoutes['PreCheckGroupDetail'] & { editor: Toggle; banner: Toggle }) {
  const { eventId, householdSource, householdId, preCheckGroupId, editor, banner } = props
  const household = { eventId, householdSource, householdId }
  const { latest, outdatedSince } = useLatestCheckInGroups(household)
  const group = usePreCheckGroup(preCheckGroupId, eventId, latest)
  const own = partOf(group, useVisiblePeople())
  const isMinimized = !!useEvent(eventId)?.attributes.minimize_check_out_barcode
  const [tab, setTab] = useSelectedTab(group, own)
  const codeSheet = usePersonSheet()
  useLiveUpdates(group)
  useAnnouncedCheckIns(household, () => group.refetch())
  const openCodes = openCodesOf(group)
  // The kiosk does it while the phone lies in the hand.
  useSpokenChanges(openCodes.length > 0 ? `Checked in. Security code ${openCodes.map(spelled).join(', ')}` : '')
  const isGone = group.statusCode === 404
  // The codes that are shown, or were made of it, are still asked for at the pick-up.
  if (isGone && tab === TABS.checkIn && group.arrivals.length === 0) return <LeaveMissingGroup eventId={eventId} />

  const isPartly = isPartlyCheckedIn(group, own)

  const header = (
    <>
      {isPartly && <CheckInTabs selectedTab={tab} onSelect={setTab} />}
      <OutdatedNote since={outdatedSince} />
      {banner.isVisible && <AlreadyPreCheckedMessage hideMessage={banner.close} />}
      {tab === TABS.checkIn ? (
        <PreCheckQRCode preCheckGroupId={preCheckGroupId} isEmpty={own.preChecks.length === 0} />
      ) : (
        <CheckOutSecurityCodes
          securityCodes={openCodes}
          minimizeCheckOutBarcode={isMinimized}
          hideCompletedMessage={isPartly || !!outdatedSince}
        />
      )}
    </>
  )
  const footer = (
    <>
      {!isGone && <EditButton household={household} preCheckGroupId={preCheckGroupId} group={group} modal={editor} />}
      <ItemSeparator leftPadded={false} />
      <FeatureEnabled name="ROLLOUT_check_ins_start_over">
        <StartOverButton preCheckGroupId={preCheckGroupId} group={group} />
      </FeatureEnabled>
      <ItemSeparator leftPadded={false} />
    </>
  )
  const hasSeveralCodes = openCodes.length > 1
  const shownCodes = codeSheet.personId ? standingOf(codeSheet.personId, group).securityCodes : []
  return (
    <>
      <HouseholdList
        {...household}
        guests={group.checkedInPeople}
        isListed={({ id }) => isListedOn(tab, standingOf(id, group))}
        sortBy={({ id }) => standingOf(id, group).sortKey}
        ListHeaderComponent={header}
        ListFooterComponent={footer}
        renderItem={(person) => (
          <PersonRow
            person={person}
            standing={standingOf(person.id, group)}
            tab={tab}
            onShowCode={hasSeveralCodes ? () => codeSheet.openFor(person.id) : undefined}
          />
        )}
      />
      {shownCodes.length > 0 && <SharedCodeSheet securityCodes={shownCodes} group={group} modal={codeSheet} />}
    </>
  )
}

/** Somebody has started over on another phone. */
function LeaveMissingGroup({ eventId }: { eventId: string }) {
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const leave = useEffectEvent(() => {
    forgetPreCheckGroups(eventId)
    navigation.replace('CheckInsHouseholdsList', { eventId })
    Alert.alert('Oops!', SOMETHING_WENT_WRONG, [{ text: 'OK' }])
  })
  useEffect(() => {
    if (isFocused) leave()
  }, [isFocused])
  return null
}
