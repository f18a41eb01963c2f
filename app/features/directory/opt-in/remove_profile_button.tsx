import { Button, useTheme } from 'brindo'
import { View } from 'react-native'
import { Alert } from '@/platform/windows/alert'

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

interface RemoveProfileButtonProps {
  /** With the whole household. */
  all?: boolean
  onRemove: () => void
}

export function RemoveProfileButton({ all = false, onRemove }: RemoveProfileButtonProps) {
  const { buttonError } = useTheme()
  function handleRemoveProfile() {
    const { title, message } = questions[all ? 'household' : 'person']
    Alert.alert(title, message, [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Remove', style: 'destructive', onPress: onRemove },
    ])
  }
  return (
    <View style={{ alignItems: 'center' }}>
      <Button text={all ? 'Remove all' : 'Remove profile'} bgColor={buttonError} onPress={handleRemoveProfile} />
    </View>
  )
}
