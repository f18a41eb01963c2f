/*
 * Shows the whole form for a single household on one sheet: one's own details, the household photo
 * and the other members. `useOptIn` holds the people and `usePhotoChoice` the photo, and the two
 * meet when the button is pressed. The save then waits for a photo upload that is still running,
 * so that the new photo goes along with the people.
 */
import { Text } from 'brindo'
import { useWaiting } from '@/app-shell/hooks/use_waiting'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import type { Household } from '../directory_records'
import { HouseholdPhotoHeader } from './household_photo_header'
import { MyHouseholdsHeader } from './my_households_header'
import { OptInBody, OptInFrame } from './opt_in_frame'
import { OptInHouseholdMembers } from './opt_in_household_members'
import { OptInHouseholdPrimary } from './opt_in_household_primary'
import type { OptInProps } from './opt_in_props'
import { changesPhoto, storedPhoto, usePhotoChoice } from './photo_choice'
import { RemoveProfileButton } from './remove_profile_button'
import { useOptIn } from './use_opt_in'

/**
 * Has no full stop, because the sentence either ends there or goes on to mention the button for
 * removing everyone.
 */
const footnote = 'To remove an individual from the directory, uncheck them in the list'

/** For somebody with exactly one household. */
export function OptInHousehold({ source, household, refreshDirectoryHandler }: OptInProps & { household: Household }) {
  // `others` is keyed by person id, so a changed member is passed to `updateOthers` as a map with
  // one entry.
  const { me, updateMe, others, updateOthers, saving, save, remove } = useOptIn(source, refreshDirectoryHandler)
  // The photo starts out as the stored one, which is also what `changesPhoto` compares against on
  // saving.
  const { settled, ...photo } = usePhotoChoice(storedPhoto(household))
  useUnsavedChanges(photo.avatarURL)

  const { isWaiting, waitFor } = useWaiting()
  // `save` takes a list of changed photos. It gets one entry if the settled choice differs from
  // the stored photo, and an empty list otherwise, so an untouched photo is not sent.
  const update = () => waitFor(settled, (choice) => save(changesPhoto(household, choice) ? [choice] : []))
  const done = { label: source.hasJoined ? 'Update' : 'Share', onPress: update }
  return (
    <OptInFrame done={done} isWaiting={isWaiting} saving={saving}>
      <OptInBody>
        <OptInHouseholdPrimary personData={me} updatePrimaryPersonHandler={updateMe} />
        <MyHouseholdsHeader householdName={household.attributes.name} singleHousehold />
        <HouseholdPhotoHeader household={household} {...photo} />
        <OptInHouseholdMembers
          householdData={others}
          updateMemberHandler={(member) => updateOthers({ [member.personId]: member })}
        />
        <Text footnote>
          {source.hasJoined ? `${footnote} — or use the button below to remove everyone.` : `${footnote}.`}
        </Text>
        {source.hasJoined && <RemoveProfileButton all onRemove={remove} />}
      </OptInBody>
    </OptInFrame>
  )
}
