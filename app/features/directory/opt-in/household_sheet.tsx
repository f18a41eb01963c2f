/*
 * Edits the members and the photo of one household on copies of its own. Ticks and photo picks
 * change local state, and "Done" waits for a running upload before it passes both results to
 * `onDone` and closes. Leaving without "Done" never calls `onDone`, so the owner's records stay as
 * they were.
 */
import { Text } from 'brindo'
import { useState } from 'react'
import { useWaiting } from '@/app-shell/hooks/use_waiting'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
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
  // The function runs on the first render alone, so a later change of `people` does not overwrite
  // ticks made here.
  const [householdData, setHouseholdData] = useState(() => membersOf(household, people))
  // `settled` is kept out of `photo`, because the rest is spread into the photo header as its
  // props.
  const { settled, ...photo } = usePhotoChoice(photoChoice)
  useUnsavedChanges([householdData, photo.avatarURL])

  const { isWaiting, waitFor } = useWaiting()
  // The photo handed over is the `choice` that comes out of `settled`, since the one on screen may
  // be older than an upload still under way.
  const handOver = () =>
    waitFor(settled, (choice) => {
      onDone(householdData, choice)
      onClose()
    })
  const done = { label: 'Done', onPress: handOver }
  return (
    <OptInFrame title={household.attributes.name} done={done} isWaiting={isWaiting}>
      <OptInBody>
        <HouseholdPhotoHeader household={household} {...photo} />
        <OptInHouseholdMembers
          householdData={householdData}
          updateMemberHandler={(member) => setHouseholdData(withMember(member))}
        />
        <Text footnote>To remove an individual from the directory, uncheck them in the list.</Text>
      </OptInBody>
    </OptInFrame>
  )
}
