import { useState } from 'react'
import { useSubmit } from '@/app-shell/hooks/use_one_at_a_time'
import type { Household } from '../directory_records'
import { makePatchPayload } from '../opt_in_payloads'
import { type HouseholdPeopleData, makeHouseholdPeopleData, makePersonData } from '../opt_in_records'
import { OptInBody, OptInFrame } from './opt_in_frame'
import { OptInHouseholdPrimary } from './opt_in_household_primary'
import { OptInMyHouseholds } from './opt_in_my_households'
import type { OptInProps } from './opt_in_props'
import { changesPhoto, type PhotoChoice } from './photo_choice'
import { RemoveProfileButton } from './remove_profile_button'
import { saveOptIn } from './save_opt_in'

/** For somebody with several households. Who lives in two of them has one record. */
export function OptInMultipleHouseholds({ households, ...props }: OptInProps & { households: Household[] }) {
  const { person, included, directoryFields, hasJoined, refreshDirectoryHandler, closeModalHandler } = props
  const [personData, setPersonData] = useState(() => makePersonData(person, included, directoryFields))
  const [householdPeopleData, setPeople] = useState(() => makeHouseholdPeopleData(person, included, directoryFields))
  const [householdAvatarData, setPhotos] = useState<Record<string, PhotoChoice>>({})

  function updateHouseholdPeopleDataHandler(members: HouseholdPeopleData, photo: PhotoChoice) {
    setPeople((people) => ({ ...people, ...members }))
    setPhotos((photos) => ({ ...photos, [photo.householdId]: photo }))
  }

  function createProfile() {
    const changedPhotos = households.flatMap((household) => {
      const choice = householdAvatarData[household.id]
      return choice && changesPhoto(household, choice) ? [choice] : []
    })
    return saveOptIn(makePatchPayload([personData, ...Object.values(householdPeopleData)]), changedPhotos)
  }
  const { isBusy, submit } = useSubmit(createProfile, refreshDirectoryHandler)

  const done = { label: hasJoined ? 'Update' : 'Save', onPress: submit }
  return (
    <OptInFrame done={done} isBusy={isBusy} onClose={closeModalHandler}>
      <OptInBody>
        <OptInHouseholdPrimary personData={personData} updatePrimaryPersonHandler={setPersonData} />
        <OptInMyHouseholds
          {...{ households, householdPeopleData, householdAvatarData, updateHouseholdPeopleDataHandler }}
        />
        <RemoveProfileButton
          buttonLabel="Remove all"
          householdData={householdPeopleData}
          {...{ hasJoined, refreshDirectoryHandler, personData }}
        />
      </OptInBody>
    </OptInFrame>
  )
}
