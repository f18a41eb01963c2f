import { useTheme } from 'brindo'
import { Modal } from '@/ui-foundation/modal/modal'
import { ModalHeader } from '@/ui-foundation/modal/modal_header'
import { SendEmailContent } from './send_email_content'
import { useEmailForm } from './use_email_form'

/** The mail as the content of a `Modal`. */
export function EmailTeamLeader({ onClose }: { onClose: () => void }) {
  const { text3 } = useTheme()
  const form = useEmailForm(onClose)
  const send = (
    <Modal.HeaderDoneButton
      accessibilityLabel="Send Email"
      accessibilityHint={form.whatIsMissing}
      disabled={!form.isReady}
      textStyle={!form.isReady && { color: text3 }}
      onPress={form.send}
    >
      Send
    </Modal.HeaderDoneButton>
  )
  return (
    <Modal.Content>
      <ModalHeader title="Email team leaders" closeModalHandler={onClose} headerRight={send} />
      <SendEmailContent form={form} />
    </Modal.Content>
  )
}
