import { chatHost } from '../../host/host'

type Reply = Pick<Response, 'status' | 'statusText'> & { errors?: unknown[] }

/** A request that the service has refused. */
export class ChatResponseError extends Error {
  override readonly name = 'ResponseError'
  readonly status: number
  readonly statusText: string
  readonly errors: unknown[]
  readonly response: Reply

  constructor(response: Reply) {
    super(`ResponseError: ${response.status} ${response.statusText}`)
    this.status = response.status
    this.statusText = response.statusText
    this.errors = response.errors ?? []
    this.response = response
  }
}

/** A refusal as an error; any other failure as it is. */
export const asResponseError = (failure: unknown): unknown =>
  failure instanceof Response ? new ChatResponseError(failure) : failure

/** For a request's `catch`. */
export function throwResponseError(failure: unknown): Promise<never> {
  if (failure instanceof Response) throw new ChatResponseError(failure)
  return Promise.reject(failure)
}

/** Not, or no longer, for this person. */
export const isNoAccess = (error: unknown): boolean =>
  error instanceof ChatResponseError && [403, 404].includes(error.status)

/** For what a request fails with. */
export const isGone = (failure: unknown): boolean => failure instanceof Response && failure.status === 404

/** For the `catch` of a deletion: somebody else may have been quicker. */
export function unlessGone(failure: unknown): void {
  if (!isGone(failure)) throw failure
}

export const isNetworkError = (error: unknown): boolean =>
  error instanceof Error && /Network request failed|Network request timed out|Failed to fetch/i.test(error.message)

export function statusOf(failure: unknown): number | undefined {
  const { status } = (failure ?? {}) as { status?: unknown }
  return typeof status === 'number' ? status : undefined
}

/** A server's failure may come after the work. An old token or "too many" says nothing of an earlier or a later try. */
export function isRefusal(failure: unknown): boolean {
  const status = statusOf(failure) ?? 0
  return status >= 400 && status < 500 && ![401, 408, 429].includes(status)
}

/** A later try may succeed: with a network, past a hotel's sign-in page, with a rested service or a fresh token. */
export function mayPass(failure: unknown): boolean {
  const status = statusOf(failure) ?? 0
  return isNetworkError(failure) || failure instanceof SyntaxError || status === 401 || status >= 500
}

/** For a write, where a second one changes nothing more: perhaps only the answer was lost. */
export const sendAgainIfLost = <Made>(send: () => Promise<Made>): Promise<Made> =>
  chatHost().sendOnceMore(send, mayPass)
