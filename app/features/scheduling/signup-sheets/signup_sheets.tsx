import { FlashList } from '@shopify/flash-list'
import { Heading, platformMargin, space } from 'brindo'
import { useCallback, useState } from 'react'
import { StyleSheet } from 'react-native'
import { AVPlayerAwareActionBar } from '@/app-shell/audio-player/av_player_aware_action_bar'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { ReadAhead, reading } from '@/core-services/query-cache/read_ahead'
import { readAtEachOpening, useReadBehind } from '@/core-services/query-cache/reads'
import { useWrite } from '@/core-services/query-cache/writes'
import { segmentOf } from '@/core-services/requests/path_segment'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { Modal } from '@/ui-foundation/modal/modal'
import { SendingModal } from '@/ui-foundation/modal/sending_form'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { useLeaveOnceSent } from '../screen_hooks'
import { askToConfirm, Page } from '../screen_parts'
import { usePendo } from '../use_pendo'
import { useServiceTypeName, useSignupSheets } from './sheet_reads'
import { positionsByTitle } from './sheet_records'
import { SheetRow } from './sheet_row'
import { placesBefore, signingUp } from './signing_up'
import { SignupSheetInfo } from './signup_sheet_info'
import { SignupSheetsSkeleton } from './signup_sheets_skeleton'

/** The open positions of one service type, of which a volunteer takes several at once. */
export function SignupSheets({ route }: ScreenProps<'ServicesSignupSheets'>) {
  const id = route.params?.available_signup_id
  return (
    <Page>
      <Loaded key={id} loading={<SignupSheetsSkeleton />}>
        {id && segmentOf(id) ? (
          <>
            <ReadAhead hooks={[reading(useServiceTypeName, id)]} />
            <SignupSheetsContent availableSignupId={id} />
          </>
        ) : (
          <NoSignups />
        )}
      </Loaded>
    </Page>
  )
}

const NoSignups = () => <BlankState iconName="services-o" message="No signups to show." />

function SignupSheetsContent({ availableSignupId }: { availableSignupId: string }) {
  const sheets = useSignupSheets(availableSignupId)
  const serviceTypeName = useServiceTypeName(availableSignupId)
  const { track } = usePendo()
  const { isSent, onSent } = useLeaveOnceSent()
  // So that the first position waits for no answer before its own.
  useReadBehind(placesBefore, readAtEachOpening)
  const write = signingUp(availableSignupId)
  const signing = useWrite({
    ...write,
    thenRead() {
      write.thenRead?.()
      // Also after a failure: the schedule below shows what has come of it.
      onSent()
    },
  })
  const [selectedSignups, setSelectedSignups] = useState<string[]>([])
  const [infoSheetId, setInfoSheetId] = useState<string>()
  const selected = sheets.filter(({ id }) => selectedSignups.includes(id))
  const hasChanges = useUnsavedChanges(selectedSignups, { isSent })

  const toggle = useCallback(
    (id: string) =>
      setSelectedSignups((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id])),
    [],
  )
  const closeInfo = () => setInfoSheetId(undefined)
  const selectFromInfo = (id: string) => {
    if (!selectedSignups.includes(id)) toggle(id)
    closeInfo()
  }
  const signUp = () => {
    track('Sign up')
    signing.send(selected)
  }
  const askToSignUp = () => {
    const message = ['This will sign you up for the selected positions.', ...positionsByTitle(selected)].join('\n')
    askToConfirm('Sign up?', message, signUp)
  }

  return (
    <>
      <Heading level={2} style={styles.heading}>
        {serviceTypeName}
      </Heading>
      {sheets.length === 0 ? (
        <NoSignups />
      ) : (
        <FlashList
          data={sheets}
          extraData={selectedSignups}
          keyExtractor={({ id }) => id}
          contentContainerStyle={styles.list}
          renderItem={({ item }) => (
            <SheetRow
              sheet={item}
              isSelected={selectedSignups.includes(item.id)}
              onToggle={toggle}
              onShowInfo={setInfoSheetId}
            />
          )}
        />
      )}
      <AVPlayerAwareActionBar buttonText="Sign up" disabled={selected.length === 0} buttonOnPress={askToSignUp} />
      <Modal visible={!!infoSheetId} onClose={closeInfo}>
        {infoSheetId && (
          <SignupSheetInfo
            availableSignupId={availableSignupId}
            signupSheetId={infoSheetId}
            onSelect={() => selectFromInfo(infoSheetId)}
            onClose={closeInfo}
          />
        )}
      </Modal>
      <SendingModal of={signing} hasChanges={hasChanges} />
    </>
  )
}

const styles = StyleSheet.create({
  heading: { paddingHorizontal: platformMargin, paddingTop: space(3), paddingBottom: space(1) },
  list: { paddingHorizontal: platformMargin, paddingBottom: space(2) },
})
