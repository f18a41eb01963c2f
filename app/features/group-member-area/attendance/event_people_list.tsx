import { FlashList } from '@shopify/flash-list'
import { platformMargin, RowGroupHeader, Skeleton, space } from 'brindo'
import { Suspense, useEffect, useState } from 'react'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { AddMemberModal, FullGroupSortModal, type GroupEvent, SortButton } from '@/features/group-discovery'
import { useSafeAreaInsets } from '@/platform/device/display'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { ListEnd } from '@/ui-foundation/lists/growing'
import { pagedList } from '../parts/lists'
import { useEventPeople } from './attendance_reads'
import type { AttendanceRoll } from './attendance_roll'
import { EventAttendanceRow } from './event_attendance_row'
import { NewPeopleSection } from './new_people_section'
import { rereadPeople, sortOptions } from './people_list'

interface PeopleProps {
  event: GroupEvent
  roll: AttendanceRoll
}

export function EventPeopleList({ event, roll }: PeopleProps) {
  const [sort, setSort] = useState<string>(sortOptions[0].value)
  const sortSheet = useModal()
  const invitation = useModal()
  const endInvitation = () => {
    invitation.close()
    // Whoever has joined by the code is on the list now.
    rereadPeople(event)
  }
  return (
    <>
      <Loaded key={sort} what="the attendees" icon="groups" loading={<EventAttendanceSkeleton />}>
        <People event={event} roll={roll} sort={sort} onSort={sortSheet.open} onAddMember={invitation.open} />
      </Loaded>
      <FullGroupSortModal sheet={sortSheet} options={sortOptions} selectedValue={sort} onSelect={setSort} />
      {invitation.isVisible && <AddMemberModal show group_id={roll.groupId} onClose={endInvitation} />}
    </>
  )
}

function People({
  event,
  roll,
  sort,
  onSort,
  onAddMember,
}: PeopleProps & { sort: string; onSort: () => void; onAddMember: () => void }) {
  const { bottom } = useSafeAreaInsets()
  const { pages, people } = useEventPeople(roll.groupId, event, sort)
  const isRefused = !!pages.failure
  useEffect(() => {
    if (!isRefused) roll.openRecording()
  }, [roll, isRefused])
  const sortButton = <SortButton isDefaultOrderSelected={sort === sortOptions[0].value} onPress={onSort} />
  return (
    <FlashList
      {...pagedList(pages)}
      data={people}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => <EventAttendanceRow person={item} roll={roll} refreshPeople={pages.refetch} />}
      ListHeaderComponent={
        <RowGroupHeader title="Attendees" buttonComponent={sortButton} style={{ paddingVertical: space(1) }} />
      }
      ListFooterComponent={
        <>
          <ListEnd {...pages} />
          <Suspense>
            <NewPeopleSection roll={roll} onAddMember={onAddMember} />
          </Suspense>
        </>
      }
      contentContainerStyle={{ paddingHorizontal: platformMargin, paddingBottom: bottom + space(3) }}
    />
  )
}

const EventAttendanceSkeleton = () => (
  <Skeleton>
    <Skeleton.Column padding={platformMargin} gap={space(2)}>
      <Skeleton.Rect width="25%" height={20} />
      {(['40%', '35%', '45%'] as const).map((width) => (
        <Skeleton.Row key={width} gap={space(1.5)}>
          <Skeleton.Circle size={24} />
          <Skeleton.Circle size={48} />
          <Skeleton.Rect width={width} height={16} />
        </Skeleton.Row>
      ))}
    </Skeleton.Column>
  </Skeleton>
)
