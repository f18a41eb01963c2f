import type { FilePart } from './file_part'

/** A lost connection is a TypeError with this text on every system. */
export const connectionFailure = 'Network request failed'

/** Sends a request. Rejects only when there is no complete answer; a cancelled request fails as its signal says. */
export async function httpFetch(address: string, options: RequestInit = {}): Promise<Response> {
  try {
    // With its cache, a browser holds a question back for 20 seconds while the same one is still unanswered.
    const response = await fetch(address, { cache: 'no-store', ...options })
    // A browser answers before the body is there. Phones don't, so a connection lost half-way must fail here, too.
    await response.clone().arrayBuffer()
    return response
  } catch (failure) {
    if (options.signal?.aborted) throw failure
    throw new TypeError(connectionFailure, { cause: failure })
  }
}

/** Adds a file of the phone to a form. */
export async function appendFile(form: FormData, part: string, { uri, type, name }: FilePart): Promise<void> {
  const content = await (await fetch(uri)).blob()
  form.append(part, new File([content], name, { type }))
}
