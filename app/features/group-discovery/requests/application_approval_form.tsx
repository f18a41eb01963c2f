import { Checkbox, Heading, platformMargin, space, Text } from 'brindo'
import { useState } from 'react'
import { AVPlayerAwareActionBar } from '@/app-shell/audio-player/av_player_aware_action_bar'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { KeyboardAwareScrollView } from '@/platform/gestures/keyboard'
import { Alert } from '@/platform/windows/alert'
import { FormRow, MultiLineInput } from '@/ui-foundation/inputs/inline_form_elements'
import { Modal } from '@/ui-foundation/modal/modal'
import { useChangesBeingSent, useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { BarButtons } from '../parts/bar_buttons'
import type { Decision } from './application_api'
import type { Applicant } from './application_rules'
import { ScammerWarning } from './scammer_warning'

interface ApprovalFormProps {
  person: Applicant
  isDeciding: boolean
  decide: (decision: Decision) => void
}

export function ApplicationApprovalForm({ person, isDeciding: disabled, decide }: ApprovalFormProps) {
  const sheet = useModal()
  const [includesMessage, setIncludesMessage] = useState(false)
  const [message, setMessage] = useState('')
  useUnsavedChanges(message)
  useChangesBeingSent(disabled)
  const question = `Add ${person.name} to the group?`

  const decline = () =>
    Alert.alert('Decline request', `Are you sure you want to decline this request from ${person.name}?`, [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Yes', onPress: () => decide({ action: 'reject' }) },
    ])
  const confirm = () => {
    sheet.close()
    decide({ action: 'approve', welcomeMessage: includesMessage ? message : null })
  }

  return (
    <>
      <AVPlayerAwareActionBar infoText={question} barStyles={{ flexDirection: 'column', gap: space(1.5) }}>
        <BarButtons
          buttons={[
            { text: 'Decline...', secondary: true, disabled, onPress: decline },
            { text: 'Add to group', disabled, onPress: sheet.open },
          ]}
        />
      </AVPlayerAwareActionBar>
      <Modal visible={sheet.isVisible} onClose={sheet.close}>
        <Modal.Header
          title="Add member"
          headerRight={<Modal.HeaderDoneButton onPress={confirm}>Confirm</Modal.HeaderDoneButton>}
        />
        <Modal.Content aboveEdge>
          <KeyboardAwareScrollView contentContainerStyle={{ padding: platformMargin, gap: space(2) }}>
            <Heading level={3}>{question}</Heading>
            <ScammerWarning firstName={person.first_name ?? ''} />
            <Checkbox
              checked={includesMessage}
              onCheckedChange={setIncludesMessage}
              label={<Text style={{ flex: 1 }}>Include personal message in welcome email?</Text>}
            />
            {includesMessage && (
              <FormRow>
                <MultiLineInput
                  label="Custom message"
                  accessibilityLabel="Custom message"
                  placeholder="Add message…"
                  value={message}
                  onChangeText={setMessage}
                />
              </FormRow>
            )}
          </KeyboardAwareScrollView>
        </Modal.Content>
      </Modal>
    </>
  )
}
