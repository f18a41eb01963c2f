import { Input, platformMargin, ScrollView, space } from 'brindo'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { PersonStore } from '@/core-services/session/person_store'
import { KeyboardAvoidingView } from '@/platform/gestures/keyboard'
import { Alert } from '@/platform/windows/alert'
import { Modal } from '../modal/modal'
import { useUnsavedChanges } from '../modal/unsaved_changes'

interface ErrorReportModalProps {
  show: boolean
  /** What the report is about. */
  error?: unknown
  onClose: () => void
}

const prompt = 'Tell us what you were trying to do when you encountered this crash. The more details the better!'

function knownEmail(): string {
  const emails = PersonStore.person?.emails ?? []
  const email = emails.find(({ attributes }) => attributes['primary'] === true) ?? emails[0]
  return email?.attributes['address'] ?? ''
}

function withErrorInformation(comments: string, error: unknown): string {
  if (!error) return comments
  const text = typeof error === 'string' ? error : (error as Error).message
  return `${comments}\n\nError information below\n${text}`
}

/** Lets the person tell what went wrong. The report is attached to the last crash. */
export const ErrorReportModal = ({ show, error, onClose }: ErrorReportModalProps) => (
  <Modal visible={show} onClose={onClose}>
    <ReportForm error={error} onClose={onClose} />
  </Modal>
)

function ReportForm({ error, onClose }: Omit<ErrorReportModalProps, 'show'>) {
  const address = knownEmail()
  const [typedEmail, setTypedEmail] = useState('')
  const [comments, setComments] = useState('')
  useUnsavedChanges(comments)
  const email = address || typedEmail

  const send = () => {
    LogManager.warn('User feedback', 'User feedback captured', { error })
    const isSent = LogManager.captureFeedback({
      name: PersonStore.person?.attributes['name'] ?? '',
      email,
      comments: withErrorInformation(comments, error),
    })
    if (!isSent) return Alert.alert('Oops!', 'Your feedback could not be sent.')
    onClose()
    Alert.alert('Thank you!', 'Your feedback has been sent.')
  }
  const isComplete = comments.trim() !== '' && email.trim() !== ''

  return (
    <>
      <Modal.Header
        title="Bug report"
        headerRight={
          <Modal.HeaderDoneButton disabled={!isComplete} onPress={send}>
            Send
          </Modal.HeaderDoneButton>
        }
      />
      <Modal.Content>
        <KeyboardAvoidingView behavior="padding" automaticOffset style={styles.fill}>
          <ScrollView contentContainerStyle={styles.form}>
            {!address && (
              <Input
                label="Email"
                accessibilityLabel="Email"
                value={typedEmail}
                onChangeText={setTypedEmail}
                autoFocus
                keyboardType="email-address"
                autoComplete="email"
                style={styles.email}
              />
            )}
            <Input
              label={prompt}
              accessibilityLabel={prompt}
              value={comments}
              onChangeText={setComments}
              autoFocus={address !== ''}
              multiline
              scrollEnabled
              autoCapitalize="sentences"
              textAlignVertical="top"
            />
          </ScrollView>
        </KeyboardAvoidingView>
      </Modal.Content>
    </>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  form: { flexGrow: 1, padding: platformMargin, gap: space(1) },
  email: { flex: 0 },
})
