/*
 * Holds the form for several households until it is saved. The people live in `useOptIn`, while
 * the photo choices are gathered here as the household sheets are closed with "Done". Nothing
 * reaches the service from those sheets themselves: one press of the button here saves the people
 * together with the photos that changed.
 */
import { useState } from 'react'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import type { HouseholdPeopleData } from '../opt_in_records'
import { OptInBody, OptInFrame } from './opt_in_frame'
import { OptInHouseholdPrimary } from './opt_in_household_primary'
import { OptInMyHouseholds } from './opt_in_my_households'
import type { OptInProps } from './opt_in_props'
import { changesPhoto, type PhotoChoice } from './photo_choice'
import { RemoveProfileButton } from './remove_profile_button'
import { useOptIn } from './use_opt_in'

/** For somebody with several households. Who lives in two of them has one record. */
export function OptInMultipleHouseholds({ source, refreshDirectoryHandler }: OptInProps) {
  const { households, hasJoined } = source
  const { me, updateMe, others, updateOthers, saving, save, remove } = useOptIn(source, refreshDirectoryHandler)
  // Keyed by household id. A household has no entry until its sheet has been closed with "Done".
  const [householdAvatarData, setPhotos] = useState<Record<string, PhotoChoice>>({})

  function updateHouseholdPeopleDataHandler(members: HouseholdPeopleData, photo: PhotoChoice) {
    updateOthers(members)
    // Works from the latest map, so choices handed over for other households are kept.
    setPhotos((photos) => ({ ...photos, [photo.householdId]: photo }))
  }

  // An entry alone does not mean a change. With one household never opened, one closed with its
  // photo untouched and one given a new photo, the list holds just the third.
  const changedPhotos = households.flatMap((household) => {
    const choice = householdAvatarData[household.id]
    return choice && changesPhoto(household, choice) ? [choice] : []
  })
  useUnsavedChanges(changedPhotos)

  const done = { label: hasJoined ? 'Update' : 'Save', onPress: () => save(changedPhotos) }
  return (
    <OptInFrame done={done} saving={saving}>
      <OptInBody>
        <OptInHouseholdPrimary personData={me} updatePrimaryPersonHandler={updateMe} />
        <OptInMyHouseholds
          householdPeopleData={others}
          {...{ households, householdAvatarData, updateHouseholdPeopleDataHandler }}
        />
        {hasJoined && <RemoveProfileButton all onRemove={remove} />}
      </OptInBody>
    </OptInFrame>
  )
}
