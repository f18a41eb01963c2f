import { useState } from 'react'
import { useOneAtATime } from '@/app-shell/hooks/use_one_at_a_time'
import { sendTeamLeaderEmail } from '../services_api'
import type { TeamLeader } from './team_leaders'

export type EmailForm = ReturnType<typeof useEmailForm>

/** Held by whoever shows the form, since "Send" stands in their header. A mail that fails stays as it was written. */
export function useEmailForm(onSent: () => void) {
  const [selectedTeamLeaders, setSelectedTeamLeaders] = useState<TeamLeader[]>([])
  const [subject, setSubject] = useState('')
  const [message, setMessage] = useState('')
  const { isRunning: processing, run } = useOneAtATime()
  const whatIsMissing = [
    selectedTeamLeaders.length === 0 ? 'No team leader selected. ' : '',
    subject ? '' : 'Subject required. ',
    message ? '' : 'Message body required.',
  ].join('')

  async function send() {
    if ((await run(() => sendTeamLeaderEmail(selectedTeamLeaders, subject, message))) === 'ok') onSent()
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
