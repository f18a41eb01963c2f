import { useState } from 'react'
import { useSubmit } from '@/app-shell/hooks/use_one_at_a_time'
import { makePatchPayload } from '../opt_in_payloads'
import { makePersonData } from '../opt_in_records'
import { OptInBody, OptInFrame } from './opt_in_frame'
import { OptInHouseholdPrimary } from './opt_in_household_primary'
import type { OptInProps } from './opt_in_props'
import { RemoveProfileButton } from './remove_profile_button'
import { saveOptIn } from './save_opt_in'

/** For somebody without a household. */
export function OptInIndividual(props: OptInProps) {
  const { person, included, directoryFields, hasJoined, refreshDirectoryHandler, closeModalHandler } = props
  const [personData, setPersonData] = useState(() => makePersonData(person, included, directoryFields))
  const { isBusy, submit } = useSubmit(() => saveOptIn(makePatchPayload([personData])), refreshDirectoryHandler)
  const done = { label: hasJoined ? 'Update' : 'Save', onPress: submit }
  return (
    <OptInFrame done={done} isBusy={isBusy} onClose={closeModalHandler}>
      <OptInBody>
        <OptInHouseholdPrimary personData={personData} updatePrimaryPersonHandler={setPersonData} />
        <RemoveProfileButton {...{ hasJoined, refreshDirectoryHandler, personData }} />
      </OptInBody>
    </OptInFrame>
  )
}
