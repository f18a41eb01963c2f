import { useState } from 'react'
import { useProcessing } from '../screen_hooks'
import { sendTeamLeaderEmail } from '../services_api'
import type { TeamLeader } from './team_leaders'

export type EmailForm = ReturnType<typeof useEmailForm>

/** Held by whoever shows the form, since "Send" stands in their header. A mail that fails stays as it was written. */
export function useEmailForm(onSent: () => void) {
  const [selectedTeamLeaders, setSelectedTeamLeaders] = useState<TeamLeader[]>([])
  const [subject, setSubject] = useState('')
  const [message, setMessage] = useState('')
  const { processing, process } = useProcessing()
  const whatIsMissing = [
    selectedTeamLeaders.length === 0 ? 'No team leader selected. ' : '',
    subject ? '' : 'Subject required. ',
    message ? '' : 'Message body required.',
  ].join('')

  async function send() {
    if ((await process(() => sendTeamLeaderEmail(selectedTeamLeaders, subject, message))) === 'ok') onSent()
  }
  return {
    selectedTeamLeaders,
    setSelectedTeamLeaders,
    subject,
    setSubject,
    message,
    setMessage,
    processing,
    whatIsMissing,
    isReady: !whatIsMissing && !processing,
    send,
  }
}
