import { Button, platformMargin, space } from 'brindo'
import { useCallback, useEffect, useMemo, useState } from 'react'
import { FlatList } from 'react-native'
import { useIsServicesUser } from '@/app-shell/built_in_pages'
import { useModal } from '@/app-shell/hooks/use_toggle'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { useSafeAreaInsets } from '@/platform/device/display'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { Modal } from '@/ui-foundation/modal/modal'
import { offerActions } from '@/ui-foundation/offer_actions'
import { BlockoutSheet } from '../blockouts/blockout_sheet'
import { SignupCard } from '../cards/request_cards'
import { HeaderMenuButton, Page } from '../screen_parts'
import type { BlockoutDateIds } from '../services_api'
import { EmailTeamLeader } from '../team-leader-mail/email_team_leader'
import { MyServicesSkeleton } from './my_services_skeleton'
import { PlanRequest, Upcoming } from './rows'
import { buildRows, type ScheduleRow } from './schedule_rows'
import { NewRequestsHeader, ScheduleHeader } from './section_headers'
import { useScheduleLists } from './use_schedule_lists'

/** A volunteer's open requests and signups, and below them their schedule day by day. */
export function MyServices({ navigation }: ScreenProps<'MyServices'>) {
  const isServicesUser = useIsServicesUser()
  const { bottom } = useSafeAreaInsets()
  const { lists, userRefresh, isPulled, isWaiting } = useScheduleLists(isServicesUser)
  const rows = useMemo(() => buildRows(lists), [lists])
  const { open: writeEmail, ...email } = useModal()
  const [editor, setEditor] = useState<{ visible: boolean; blockoutDate?: BlockoutDateIds }>({ visible: false })

  const addBlockout = useCallback(() => setEditor({ visible: true }), [])
  const editBlockout = (blockoutDate: BlockoutDateIds) => setEditor({ visible: true, blockoutDate })
  const closeEditor = () => setEditor((shown) => ({ ...shown, visible: false }))

  useEffect(() => {
    const actions = [
      { label: 'Add blockout', action: addBlockout },
      { label: 'Email team leader', action: writeEmail },
    ]
    navigation.setOptions({
      headerRight: () => isServicesUser && <HeaderMenuButton label="More" onPress={() => offerActions(actions)} />,
    })
  }, [navigation, isServicesUser, addBlockout, writeEmail])

  function renderRow({ item: row }: { item: ScheduleRow }) {
    switch (row.type) {
      case 'NEW_REQUESTS_HEADER':
        return <NewRequestsHeader schedules={row.schedules} />
      case 'PENDING_SCHEDULE':
        return <PlanRequest schedules={row.schedules} />
      case 'SIGNUP_SHEET':
        return (
          <SignupCard
            id={row.signup.id}
            heading={row.signup.display_name}
            serviceTypeName={row.signup.service_type_name}
          />
        )
      case 'SCHEDULE_HEADER':
        return <ScheduleHeader hasEvents={row.hasEvents} onAddBlockout={addBlockout} />
      case 'ACTIVITY_DATE':
        return <Upcoming activityDate={row.activityDate} onEditBlockout={editBlockout} />
    }
  }

  return (
    <Page>
      {isWaiting ? (
        <MyServicesSkeleton />
      ) : (
        <FlatList
          data={rows}
          renderItem={renderRow}
          keyExtractor={(_, index) => String(index)}
          contentContainerStyle={{ flexGrow: 1, paddingHorizontal: platformMargin, paddingBottom: bottom + space(2) }}
          refreshControl={<PullToRefresh refreshing={isPulled} onRefresh={userRefresh} />}
          ListEmptyComponent={<NothingScheduled onAddBlockout={isServicesUser ? addBlockout : undefined} />}
        />
      )}
      <Modal visible={editor.visible} onClose={closeEditor}>
        <BlockoutSheet key={editor.blockoutDate?.id} blockoutDate={editor.blockoutDate} onClose={closeEditor} />
      </Modal>
      <Modal visible={email.isVisible} onClose={email.close}>
        <EmailTeamLeader onClose={email.close} />
      </Modal>
    </Page>
  )
}

const NothingScheduled = ({ onAddBlockout }: { onAddBlockout: (() => void) | undefined }) => (
  <BlankState iconName="services-o" message="No schedule events to show.">
    {onAddBlockout && (
      <Button
        minor
        secondary
        text="Add blockout"
        icon="general#plus"
        iconStyle={{ fontSize: 12 }}
        style={{ marginTop: space(2) }}
        onPress={onAddBlockout}
      />
    )}
  </BlankState>
)
