import { useState } from 'react'
import { useWrite } from '@/core-services/query-cache/writes'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { sendTeamLeaderEmail, toldAs } from '../services_api'
import type { TeamLeader } from './team_leaders'

export type EmailForm = ReturnType<typeof useEmailForm>

/** Held by whoever shows the form, since "Send" stands in their header. A mail that fails stays as it was written. */
export function useEmailForm(onSent: () => void, isSent = false) {
  const [selectedTeamLeaders, setSelectedTeamLeaders] = useState<TeamLeader[]>([])
  const [subject, setSubject] = useState('')
  const [message, setMessage] = useState('')
  const isWritten = useUnsavedChanges([subject, message], { isSent })
  const sending = useWrite(
    {
      name: 'email team leaders',
      send: sendTeamLeaderEmail,
      ifLost: { say: 'No answer came, so your email may have been sent already.' },
      failure: toldAs('There was an error sending this email.'),
    },
    onSent,
  )
  const whatIsMissing = [
    selectedTeamLeaders.length === 0 ? 'No team leader selected. ' : '',
    subject ? '' : 'Subject required. ',
    message ? '' : 'Message body required.',
  ].join('')

  return {
    selectedTeamLeaders,
    setSelectedTeamLeaders,
    subject,
    setSubject,
    message,
    setMessage,
    isWritten,
    sending,
    whatIsMissing,
    isReady: !whatIsMissing && !sending.isSending,
    send: () => sending.send({ leaders: selectedTeamLeaders, subject, message }),
  }
}
