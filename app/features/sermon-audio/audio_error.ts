import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { PersonStore } from '@/core-services/session/person_store'
import { sendEmail } from '@/ui-foundation/contact/contact_links'

function writeToChurch(address: string, link: string): void {
  const reportFailure = (error: unknown) =>
    uILogAlert({
      type: 'error',
      error,
      title: 'Oops!',
      message: `There was a problem opening up your email client. Email address: ${address}`,
      buttons: [{ text: 'OK' }],
    })
  sendEmail(address, reportFailure, {
    subject: 'Problem with an audio link',
    body: `There was an error trying to open this link: ${link}`,
  })
}

/** Tells the person that a sermon can't be heard, and lets them pass the link on to their church. */
export function showAudioError(error: unknown, link: string | undefined, onClose: () => void): void {
  const address = PersonStore.organization?.attributes['contact_email'] as string | null | undefined
  const contactButton = (to: string) => ({
    text: 'Contact us',
    onPress() {
      writeToChurch(to, link ?? '')
      onClose()
    },
  })
  uILogAlert({
    type: 'error',
    error,
    title: 'Audio error',
    message: 'There was an error starting the audio file.',
    buttons: [{ text: 'OK', onPress: onClose }, ...(address ? [contactButton(address)] : [])],
  })
}
