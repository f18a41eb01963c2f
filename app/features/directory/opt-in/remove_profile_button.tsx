import { Button, useTheme } from 'brindo'
import { View } from 'react-native'
import { useSubmit } from '@/app-shell/hooks/use_one_at_a_time'
import { Alert } from '@/platform/windows/alert'
import { makeRemoveProfilePatchPayload } from '../opt_in_payloads'
import type { HouseholdPeopleData, OptInPersonData } from '../opt_in_records'
import type { OptInProps } from './opt_in_props'
import { saveOptIn } from './save_opt_in'

interface RemoveProfileButtonProps extends Pick<OptInProps, 'hasJoined' | 'refreshDirectoryHandler'> {
  personData: OptInPersonData
  householdData?: HouseholdPeopleData
  buttonLabel?: string
}

const questions = {
  household: {
    title: 'Remove household?',
    message:
      'Are you sure you want to remove all your household members? Your household will no longer be visible to other members of the directory.',
  },
  person: {
    title: 'Remove proifle?',
    message:
      'Are you sure you want to remove your profile? You will no longer be visible to other members of the directory.',
  },
}

export function RemoveProfileButton(props: RemoveProfileButtonProps) {
  const { hasJoined, refreshDirectoryHandler, personData, householdData, buttonLabel = 'Remove profile' } = props
  const { buttonError } = useTheme()
  const removeProfile = () =>
    saveOptIn(makeRemoveProfilePatchPayload([personData, ...Object.values(householdData ?? {})]))
  const { submit } = useSubmit(removeProfile, refreshDirectoryHandler)
  if (!hasJoined) return null

  function handleRemoveProfile() {
    const { title, message } = householdData ? questions.household : questions.person
    Alert.alert(title, message, [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Remove', style: 'destructive', onPress: submit },
    ])
  }
  return (
    <View style={{ alignItems: 'center' }}>
      <Button text={buttonLabel} bgColor={buttonError} onPress={handleRemoveProfile} />
    </View>
  )
}
