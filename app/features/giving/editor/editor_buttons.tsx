import { space, Text, useTheme } from 'brindo'
import { TouchableOpacity } from 'react-native'
import { Alert } from '@/platform/windows/alert'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import { controlShape, EditorRow } from './editor_layout'

interface RowButtonProps {
  label: string
  text: string
  color?: string
  /** How things stand, where the text says what a press does. */
  state?: string
  hint?: string
  onPress: () => void
}

const RowButton = ({ label, text, color, state, hint, onPress }: RowButtonProps) => (
  <EditorRow>
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityValue={{ text: state }}
      accessibilityHint={hint}
      onPress={onPress}
      style={controlShape}
    >
      <Text style={color ? { color } : undefined}>{text}</Text>
    </TouchableOpacity>
  </EditorRow>
)

const running = { text: 'Pause', state: 'Active', hint: 'Pauses it' }
const onHold = { text: 'Resume', state: 'On hold', hint: 'Resumes it' }

export const PauseButton = ({ isOnHold, onToggle }: { isOnHold: boolean; onToggle: () => void }) => (
  <>
    <ItemSeparator leftPadded={false} style={{ marginTop: space(4) }} />
    <RowButton label="Toggle recurring donation" {...(isOnHold ? onHold : running)} onPress={onToggle} />
  </>
)

/** `gift` says which one is meant. */
export function DeleteButton({ gift, onDelete }: { gift: string; onDelete: () => void }) {
  const { textError } = useTheme()
  const deleteAlert = () =>
    Alert.alert('Delete Recurring Donation', `Are you sure you want to delete this recurring donation?\n${gift}`, [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Delete', style: 'destructive', onPress: onDelete },
    ])
  return <RowButton label="Delete recurring donation" text="Delete" color={textError} onPress={deleteAlert} />
}
