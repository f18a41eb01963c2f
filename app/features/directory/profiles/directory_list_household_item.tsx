import { Row, space } from 'brindo'
import { useNavigation } from '@/core-services/app-state/routes'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import type { Resource } from '@/core-services/requests/json_api'
import { type DirectoryPersonRecord, type Household, indexRecords, isActive } from '../directory_records'

const photoSize = 56

interface DirectoryListHouseholdItemProps {
  household: Household
  people: Resource[]
  /** Beside households that have one. */
  keepsRoomForPhoto: boolean
}

export function DirectoryListHouseholdItem({ household, people, keepsRoomForPhoto }: DirectoryListHouseholdItemProps) {
  const navigation = useNavigation()
  const { name, avatar_url, public_listing_path } = household.attributes
  const members = indexRecords(people)<DirectoryPersonRecord>(household, 'directory_people').filter(isActive)

  function open() {
    if (public_listing_path) proposeVisit(public_listing_path)
    else navigation.navigate('DirectoryHouseholdProfile', { household_id: household.id })
  }
  return (
    <Row
      menuItem
      avatar={avatar_url || undefined}
      imageSize={photoSize}
      icon="general#right-chevron"
      title={name}
      titleLines={2}
      subtitle={members.flatMap(({ attributes }) => attributes.first_name || []).join(', ')}
      subtitleLines={2}
      onPress={open}
      style={{ paddingVertical: space(1), paddingLeft: avatar_url || !keepsRoomForPhoto ? 0 : photoSize + space(2) }}
    />
  )
}
