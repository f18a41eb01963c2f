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
export async function appendFile(form: FormData, part: string, { uri, type, name }: FilePart): Promise<void> {
  if (uri.startsWith('file:') && !new File(uri).exists) throw new Error('The file has gone')
  // As browsers write it. Handed over as the file's `name`, it would go out as "Choir%20song.mov".
  const filename = name.replace(/["\r\n]/g, encodeURIComponent)
  form.append(`${part}"; filename="${filename}`, { uri, type } as unknown as Blob)
}
