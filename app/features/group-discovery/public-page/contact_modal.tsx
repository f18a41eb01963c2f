import { platformMargin, space, Text } from 'brindo'
import { useRef, useState } from 'react'
import { usePersonStore } from '@/core-services/session/person_store_hooks'
import { KeyboardAwareScrollView } from '@/platform/gestures/keyboard'
import { MultiLineInput } from '@/ui-foundation/inputs/inline_form_elements'
import { Modal } from '@/ui-foundation/modal/modal'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { pluralize } from '@/ui-foundation/pluralize'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { useOpeningKey } from '../parts/use_opening_key'

const LONGEST_MESSAGE = 500

interface MessageFormProps {
  /** A question, which is answered by e-mail. */
  contact?: boolean
  modalTitle: string
  placeholder: string
  initialText: string
  onSend: (text: string) => void
}

/** A message to a group's leaders. */
export function ContactModal({
  visible,
  onCancel,
  ...form
}: MessageFormProps & { visible: boolean; onCancel: () => void }) {
  const opening = useOpeningKey(visible)
  return (
    <Modal visible={visible} onClose={onCancel}>
      <MessageForm key={opening} {...form} />
    </Modal>
  )
}

function MessageForm({ contact, modalTitle, placeholder, initialText, onSend }: MessageFormProps) {
  const [text, setText] = useState(initialText)
  useUnsavedChanges(text)
  const email = usePersonStore('primaryEmail')
  // The sheet can still be pressed while it slides away.
  const isSent = useRef(false)
  const send = () => {
    if (!isSent.current) onSend(text)
    isSent.current = true
  }
  return (
    <>
      <SetSystemBarsStyles scenario="modal" />
      <Modal.Header
        title={modalTitle}
        headerRight={<Modal.HeaderDoneButton onPress={send}>Send</Modal.HeaderDoneButton>}
      />
      <Modal.Content aboveEdge>
        <KeyboardAwareScrollView contentContainerStyle={{ padding: platformMargin, gap: space(1) }}>
          {contact && (
            <Text>
              From: <Text style={{ fontWeight: '700' }}>{email}</Text>
            </Text>
          )}
          <Text footnote>{contact ? 'Your message' : 'This message will be sent to the group’s leader.'}</Text>
          <MultiLineInput
            autoFocus
            accessibilityLabel="Your message"
            placeholder={placeholder}
            maxLength={LONGEST_MESSAGE}
            value={text}
            onChangeText={setText}
          />
          <Text footnote style={{ fontVariant: ['tabular-nums'] }}>
            {pluralize(LONGEST_MESSAGE - text.length, 'character')} remaining
          </Text>
        </KeyboardAwareScrollView>
      </Modal.Content>
    </>
  )
}
