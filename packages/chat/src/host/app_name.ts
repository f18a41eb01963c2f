import { chatHost } from './host'

/** Which of the maker's apps carries the chat. */
export function useAppName(): 'kirkway' | 'services' | 'chat' {
  const { applicationName } = chatHost().deviceInfo
  if (/kirkway/i.test(applicationName)) return 'kirkway'
  return /services/i.test(applicationName) ? 'services' : 'chat'
}
