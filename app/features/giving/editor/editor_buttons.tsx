import { space, Text, useTheme } from 'brindo'
import { TouchableOpacity } from 'react-native'
import { Alert } from '@/platform/windows/alert'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import { controlShape, EditorRow } from './editor_layout'

const RowButton = ({
  label,
  state,
  text,
  color,
  onPress,
}: {
  label: string
  /** For screen readers: a value is how things stand, not what a press would do. */
  state?: string
  text: string
  color?: string
  onPress: () => void
}) => (
  <EditorRow>
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityValue={{ text: state }}
      onPress={onPress}
      style={controlShape}
    >
      <Text style={color ? { color } : undefined}>{text}</Text>
    </TouchableOpacity>
  </EditorRow>
)

export const PauseButton = ({ isOnHold, onToggle }: { isOnHold: boolean; onToggle: () => void }) => (
  <>
    <ItemSeparator leftPadded={false} style={{ marginTop: space(4) }} />
    <RowButton
      label="Toggle recurring donation"
      state={isOnHold ? 'On hold' : 'Active'}
      text={isOnHold ? 'Resume' : 'Pause'}
      onPress={onToggle}
    />
  </>
)

export function DeleteButton({ onDelete }: { onDelete: () => void }) {
  const { textError } = useTheme()
  const deleteAlert = () =>
    Alert.alert('Delete Recurring Donation', 'Are you sure you want to delete this recurring donation?', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Delete', style: 'destructive', onPress: onDelete },
    ])
  return <RowButton label="Delete recurring donation" text="Delete" color={textError} onPress={deleteAlert} />
}
