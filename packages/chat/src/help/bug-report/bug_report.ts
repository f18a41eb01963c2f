import { useMutation } from '@tanstack/react-query'
import { useAppName } from '../../host/app_name'
import { announce } from '../../host/host'
import { useApiClient } from '../../service/requests/api_client'

export const BugType = {
  Chat: 'Chat',
  FindMyChurch: 'Find my church',
  LoggingIn: 'Logging in',
  UsingGroups: 'Using groups (events, resources, members)',
  CheckingIn: 'Checking in',
  MakingADonation: 'Making a donation',
  RegisteringForAnEvent: 'Registering for an event',
  MyProfileAndSchedule: 'My profile and schedule',
  Directory: 'Directory',
  Other: 'Other',
}

/** The label goes with the report, the name into the texts. */
const hostTexts = {
  chat: { label: 'Chat', name: 'Chat' },
  kirkway: { label: 'Kirkway App', name: 'Kirkway' },
  services: { label: 'Didivizo Mobile', name: 'Didivizo' },
}

export const useHostTexts = () => hostTexts[useAppName()]

export type Answers = Record<'bugType' | 'whatWereDoing' | 'whatExpected', string>

/** Its first line becomes the report's title. */
export const generateBugReportDescription = ({ bugType, whatWereDoing, whatExpected }: Answers): string =>
  `${whatWereDoing.slice(0, 100)}

  ## What kind of bug did you experience?
${bugType}

## What were you trying to do when you encountered the bug?
${whatWereDoing}

## What did you expect to happen? What actually happened?
${whatExpected}
`

export function useReportBugAction() {
  const { chat } = useApiClient()
  const appName = useHostTexts().label
  return useMutation({
    mutationFn: ({ answers, attachmentIds }: { answers: Answers; attachmentIds: string[] }) => {
      const attributes = {
        description: generateBugReportDescription(answers),
        description_json: JSON.stringify({ ...answers, appName }),
        attachment_ids: attachmentIds,
      }
      return chat.post({ url: '/me/report_bug', data: { data: { type: '', attributes } } })
    },
    onSuccess: () => announce('Your bug report was sent'),
    onError: () => announce("Your bug report couldn't be sent"),
  })
}
