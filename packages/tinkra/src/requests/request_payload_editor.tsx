/*
 * Shows an override's payload as a button, or as a JSON field while its row is the open one. The
 * parent holds the text and decides which row is open; `canOpen` disables the button while another
 * row is being edited. An error takes the place of "Done" until the text is empty or valid JSON,
 * so a broken text can't be closed from here.
 */
import { StyleSheet } from 'react-native'
import { Button, Text, TextInput } from '../ui'
import { useDevToolsTheme } from '../ui/theme'
import { isSoundPayload, payloadLabel } from './overrides'

interface PayloadEditorProps {
  payload: string
  isOpen: boolean
  canOpen: boolean
  onOpen: () => void
  onChange: (typed: string) => void
  onDone: () => void
}

export function RequestPayloadEditor({ payload, isOpen, canOpen, onOpen, onChange, onDone }: PayloadEditorProps) {
  const { textError } = useDevToolsTheme()
  if (!isOpen) return <Button flat text={payloadLabel(payload)} disabled={!canOpen} onPress={onOpen} />
  return (
    <>
      <TextInput
        multiline
        scrollEnabled
        placeholder="JSON response (optional)"
        autoCapitalize="none"
        value={payload}
        onChangeText={onChange}
        style={styles.field}
      />
      {isSoundPayload(payload) ? (
        <Button flat text="Done" onPress={onDone} />
      ) : (
        <Text style={[styles.problem, { color: textError }]}>Please enter valid JSON</Text>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  field: { height: 250, textAlignVertical: 'top' },
  problem: { fontSize: 14, textAlign: 'center' },
})
