import { Input, platformMargin } from 'brindo'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { track } from '@/core-services/monitoring/product_analytics'
import { useWrite } from '@/core-services/query-cache/writes'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { KeyboardAvoidingView } from '@/platform/gestures/keyboard'
import { Alert } from '@/platform/windows/alert'
import { Modal } from '@/ui-foundation/modal/modal'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { useChangesBeingSent, useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { DirectoryHelper } from '../directory_helper'
import type { DirectoryPersonRecord } from '../directory_records'
import { getContactEmail } from './contact_rules'

export const contactTitle = ({ attributes }: DirectoryPersonRecord) => `Contact ${attributes.first_name ?? ''}`

interface EmailModalProps {
  show: boolean
  person: DirectoryPersonRecord
  onClose: () => void
}

/** What was typed stays until it is sent, also while the sheet is closed. */
export function EmailModal({ show, person, onClose }: EmailModalProps) {
  const replyAddress = getContactEmail(useCurrentPerson().emails)
  const [message, setMessage] = useState('')
  // Over a page without any form the question would only puzzle.
  useUnsavedChanges(show ? message : '')
  const sending = useWrite(
    {
      name: `mail to ${person.id}`,
      send: () => DirectoryHelper.sendEmail(person.id, message),
      ifLost: {
        say: 'No answer came, so your email may have been sent already. Please check before you send it again.',
      },
      failure: 'There was an error sending your email. Please try again.',
    },
    () => {
      setMessage('')
      Alert.alert('Your email was delivered', replyAddress && `You'll receive any replies at ${replyAddress}.`)
      onClose()
    },
  )
  useChangesBeingSent(sending.isSending)

  function sendTracked() {
    track('Directory | Profile', 'Send Email')
    sending.send()
  }
  const sendButton = (
    <Modal.HeaderDoneButton disabled={message.trim() === ''} onPress={sendTracked}>
      Send
    </Modal.HeaderDoneButton>
  )
  return (
    <Modal visible={show} onClose={onClose}>
      <Modal.Header title={contactTitle(person)} headerRight={sendButton} />
      <SendingForm of={sending}>
        <KeyboardAvoidingView behavior="padding" automaticOffset style={styles.fill}>
          <Input
            multiline
            scrollEnabled
            autoFocus
            autoCorrect
            autoCapitalize="sentences"
            accessibilityLabel="Email message input"
            value={message}
            onChangeText={setMessage}
            style={styles.message}
          />
        </KeyboardAvoidingView>
      </SendingForm>
    </Modal>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  message: { paddingHorizontal: platformMargin, paddingVertical: platformMargin, textAlignVertical: 'top' },
})
