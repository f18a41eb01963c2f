import { asResponseError, ChatResponseError, isNetworkError } from '../service/requests/response_error'

const statusOf = (failure: unknown) => {
  const error = asResponseError(failure)
  return error instanceof ChatResponseError ? error.response.status : undefined
}

/** A later try may succeed: with a network, a rested service or a fresh token. */
export function mayPass(failure: unknown): boolean {
  const status = statusOf(failure) ?? 0
  return isNetworkError(failure) || status === 401 || status >= 500
}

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
