// Phone builds use React Native's own `fetch` (EXPO_PUBLIC_USE_RN_FETCH in app/.env): it can send files by their address.
import { File } from 'expo-file-system'
import { operatingSystem } from '../device/operating_system'
import { connectionFailure } from './connection_failure'
import type { FilePart } from './file_part'
import { upload } from './upload'

/** Sends a request. Rejects only when there is no complete answer; a cancelled request fails as its signal says. */
export async function httpFetch(address: string, options: RequestInit = {}): Promise<Response> {
  try {
    return await (operatingSystem === 'android' ? fetchWithoutTimers : fetch)(address, options)
  } catch (failure) {
    if (options.signal?.aborted) throw failure
    throw new TypeError(connectionFailure, { cause: failure })
  }
}

/** `fetch` hands over its answers by timers, and Android stops those while the app is put away. */
function fetchWithoutTimers(address: string, options: RequestInit): Promise<Response> {
  // It knows what `fetch` adds by itself, such as the type of a text.
  const { method, headers } = new Request(address, options)
  const body = options.body as XMLHttpRequestBodyInit | null | undefined
  return upload(address, { method, headers: Object.fromEntries(headers), body, signal: options.signal })
}

/** Adds a file of the phone to a form. With one that has gone, an iPhone would never end the request. */
export async function appendFile(form: FormData, part: string, { uri, type, name }: FilePart): Promise<void> {
  if (uri.startsWith('file:') && !new File(uri).exists) throw new Error('The file has gone')
  // As browsers write it. Handed over as the file's `name`, it would go out as "Choir%20song.mov".
  const filename = name.replace(/["\r\n]/g, encodeURIComponent)
  form.append(`${part}"; filename="${filename}`, { uri, type } as unknown as Blob)
}
