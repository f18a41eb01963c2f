import { isNetworkError, statusOf } from '../service/requests/response_error'

export function errorTexts(failure: unknown): { heading: string; text: string } {
  const status = statusOf(failure)
  if (status === 403) return { heading: 'Permission required', text: 'Contact your administrator for access.' }
  if (status === 404) {
    return {
      heading: 'Content not found',
      text: 'If you believe something should be here, please reach out to your administrator.',
    }
  }
  if (isNetworkError(failure))
    return { heading: 'Problem connecting!', text: 'Check your internet connection and try again.' }
  return { heading: 'Oops!', text: 'Something unexpected happened.' }
}
