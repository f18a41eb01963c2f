import { Text } from 'brindo'
import { useState } from 'react'
import { useSubmit } from '@/app-shell/hooks/use_one_at_a_time'
import type { Household } from '../directory_records'
import { makePatchPayload } from '../opt_in_payloads'
import { makeHouseholdPeopleData, makePersonData } from '../opt_in_records'
import { HouseholdPhotoHeader } from './household_photo_header'
import { MyHouseholdsHeader } from './my_households_header'
import { withMember } from './opt_in_changes'
import { OptInBody, OptInFrame } from './opt_in_frame'
import { OptInHouseholdMembers } from './opt_in_household_members'
import { OptInHouseholdPrimary } from './opt_in_household_primary'
import type { OptInProps } from './opt_in_props'
import { changesPhoto, storedPhoto, usePhotoChoice } from './photo_choice'
import { RemoveProfileButton } from './remove_profile_button'
import { saveOptIn } from './save_opt_in'

/** For somebody with exactly one household. */
export function OptInHousehold({ household, ...props }: OptInProps & { household: Household }) {
  const { person, included, directoryFields, hasJoined, refreshDirectoryHandler, closeModalHandler } = props
  const [personData, setPersonData] = useState(() => makePersonData(person, included, directoryFields))
  const [householdData, setHouseholdData] = useState(() => makeHouseholdPeopleData(person, included, directoryFields))
  const { settled, ...photo } = usePhotoChoice(storedPhoto(household))

  async function createProfile() {
    const choice = await settled()
    if (!choice) return false
    const payload = makePatchPayload([personData, ...Object.values(householdData)])
    return saveOptIn(payload, changesPhoto(household, choice) ? [choice] : [])
  }
  const { isBusy, submit } = useSubmit(createProfile, refreshDirectoryHandler)

  const done = { label: hasJoined ? 'Update' : 'Share', onPress: submit }
  return (
    <OptInFrame done={done} isBusy={isBusy} onClose={closeModalHandler}>
      <OptInBody>
        <OptInHouseholdPrimary personData={personData} updatePrimaryPersonHandler={setPersonData} />
        <MyHouseholdsHeader householdName={household.attributes.name} singleHousehold />
        <HouseholdPhotoHeader household={household} {...photo} />
        <OptInHouseholdMembers
          householdData={householdData}
          updateMemberHandler={(member) => setHouseholdData(withMember(member))}
        />
        <Text footnote>
          {hasJoined
            ? 'To remove an individual from the directory, uncheck them in the list — or use the button below to remove everyone.'
            : 'To remove an individual from the directory, uncheck them in the list.'}
        </Text>
        <RemoveProfileButton
          buttonLabel="Remove all"
          {...{ hasJoined, refreshDirectoryHandler, personData, householdData }}
        />
      </OptInBody>
    </OptInFrame>
  )
}
