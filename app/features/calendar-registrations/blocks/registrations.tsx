import { space } from 'brindo'
import { useNavigation } from '@/core-services/app-state/routes'
import { ReadAhead, reading } from '@/core-services/query-cache/read_ahead'
import { churchZone } from '@/date-formatting/zoned_time'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { nowIn } from '../event_zone'
import { EventListItem } from '../signups/event_list_item'
import { useFirstSignupEvents, useRegistrationsZone } from '../signups/registrations_api'
import { BlockFrame, type BlockProps, CardsSkeleton, ViewMoreButton } from './block_parts'
import { blockFilters, signupsBlockParameters } from './block_queries'

/** The next signup events on a church's page, read ahead as those of the calendar are. */
export const RegistrationsBlock = ({ attributes }: BlockProps) => (
  <BlockFrame attributes={attributes} gap={space(1)} placeholder={<CardsSkeleton count={3} />}>
    <ReadAhead hooks={[reading(useFirstSignupEvents, signupsBlockParameters(attributes, nowIn(churchZone())))]} />
    <SignupCards attributes={attributes} />
  </BlockFrame>
)

function SignupCards({ attributes }: BlockProps) {
  const navigation = useNavigation()
  const timeZone = useRegistrationsZone({ refetchOnMount: false })
  const { records, hasMore } = useFirstSignupEvents(signupsBlockParameters(attributes, nowIn(timeZone)))
  if (records.length === 0) {
    return <BlankState iconName="general#calendar" message="No events found" style={{ paddingTop: space(1) }} />
  }

  function openSignups() {
    const { selectedCampusId: campus_id, selectedCategoryId: category_id } = blockFilters(attributes)
    navigation.navigate('Registrations', { ...(campus_id && { campus_id }), ...(category_id && { category_id }) })
  }
  return (
    <>
      {records.map((event) => (
        <EventListItem key={event.id} event={event} timeZone={timeZone} hideFeatured={attributes.only_featured} />
      ))}
      {hasMore && <ViewMoreButton attributes={attributes} text="View all signups" onPress={openSignups} />}
    </>
  )
}
