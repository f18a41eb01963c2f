/*
 * Shows the form with one's own details alone, without household or photo, and the removal button
 * once one has joined.
 */
import { OptInBody, OptInFrame } from './opt_in_frame'
import { OptInHouseholdPrimary } from './opt_in_household_primary'
import type { OptInProps } from './opt_in_props'
import { RemoveProfileButton } from './remove_profile_button'
import { useOptIn } from './use_opt_in'

/** For somebody without a household, and for children. */
export function OptInIndividual({ source, refreshDirectoryHandler }: OptInProps) {
  const optIn = useOptIn(source, refreshDirectoryHandler)
  // The wrapper keeps whatever the button passes on a press away from `save`, whose argument is a
  // list of changed photos.
  const done = { label: source.hasJoined ? 'Update' : 'Save', onPress: () => optIn.save() }
  return (
    <OptInFrame done={done} saving={optIn.saving}>
      <OptInBody>
        <OptInHouseholdPrimary personData={optIn.me} updatePrimaryPersonHandler={optIn.updateMe} />
        {source.hasJoined && <RemoveProfileButton onRemove={optIn.remove} />}
      </OptInBody>
    </OptInFrame>
  )
}
