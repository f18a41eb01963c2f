// Phone builds use React Native's own `fetch` (EXPO_PUBLIC_USE_RN_FETCH in app/.env): it can send files by their address.
import { File } from 'expo-file-system'
import type { FilePart } from './file_part'

/** A lost connection is a TypeError with this text on every system. */
export const connectionFailure = 'Network request failed'

/** Sends a request. Rejects only when there is no complete answer; a cancelled request fails as its signal says. */
export async function httpFetch(address: string, options: RequestInit = {}): Promise<Response> {
  try {
    return await fetch(address, options)
  } catch (failure) {
    if (options.signal?.aborted) throw failure
    throw new TypeError(connectionFailure, { cause: failure })
  }
}

/** Adds a file of the phone to a form. With one that has gone, an iPhone would never end the request. */
export async function appendFile(form: FormData, part: string, file: FilePart): Promise<void> {
  if (file.uri.startsWith('file:') && !new File(file.uri).exists) throw new Error('The file has gone')
  form.append(part, file as unknown as Blob)
}
