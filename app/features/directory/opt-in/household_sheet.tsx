import { Text } from 'brindo'
import { useState } from 'react'
import { useIsMounted } from '@/app-shell/hooks/use_is_mounted'
import { useSubmit } from '@/app-shell/hooks/use_one_at_a_time'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { OverlayView } from '@/ui-foundation/overlay_view'
import type { Household } from '../directory_records'
import type { HouseholdPeopleData } from '../opt_in_records'
import { HouseholdPhotoHeader } from './household_photo_header'
import { membersOf, withMember } from './opt_in_changes'
import { OptInBody, OptInFrame } from './opt_in_frame'
import { OptInHouseholdMembers } from './opt_in_household_members'
import { type PhotoChoice, usePhotoChoice } from './photo_choice'

interface HouseholdSheetProps {
  household: Household
  /** Of all households. */
  people: HouseholdPeopleData
  photoChoice: PhotoChoice
  onDone: (members: HouseholdPeopleData, photo: PhotoChoice) => void
  onClose: () => void
}

/** One of several households. "Done" hands its changes to the sheet below; any other way out drops them. */
export function HouseholdSheet({ household, people, photoChoice, onDone, onClose }: HouseholdSheetProps) {
  const [householdData, setHouseholdData] = useState(() => membersOf(household, people))
  const { settled, ...photo } = usePhotoChoice(photoChoice)
  useUnsavedChanges([householdData, photo.avatarURL])

  const isShown = useIsMounted()

  async function handOver() {
    const choice = await settled()
    if (!choice || !isShown.current) return false
    onDone(householdData, choice)
    return true
  }
  const { isBusy, submit } = useSubmit(handOver, onClose)

  const done = { label: 'Done', onPress: submit }
  return (
    <OptInFrame title={household.attributes.name} done={done}>
      <OverlayView isVisible={isBusy}>
        <OptInBody>
          <HouseholdPhotoHeader household={household} {...photo} />
          <OptInHouseholdMembers
            householdData={householdData}
            updateMemberHandler={(member) => setHouseholdData(withMember(member))}
          />
          <Text footnote>To remove an individual from the directory, uncheck them in the list.</Text>
        </OptInBody>
      </OverlayView>
    </OptInFrame>
  )
}
