import { useMemo } from 'react'
import { useChatContext } from '../../../host/chat_context'
import { chatHost } from '../../../host/host'
import { ChatUri } from '../../../service/requests/chat_uri'
import { Client } from '../../../service/requests/client'

class UploadUri extends ChatUri {
  override get baseUrl(): string {
    return chatHost().uploadOrigin(this.env)
  }
}

/** The phone can't read it any more. */
export class MissingFile extends Error {}

export class UploadClient extends Client {
  async uploadFile(file: { uri: string; name: string; type: string }, signal?: AbortSignal): Promise<{ id: string }> {
    const { appendFile, httpFetch } = chatHost()
    const body = new FormData()
    await appendFile(body, 'file', file).catch((cause) => {
      throw new MissingFile(file.name, { cause })
    })
    const response = await this.signed(({ 'Content-Type': _type, ...headers }) =>
      // The platform writes the type, with the form's boundary.
      httpFetch(`${this.root}/v2/files`, { method: 'POST', headers, body, ...(signal && { signal }) }),
    )
    if (!response.ok) this.handleNotOk(response)
    const [stored] = ((await response.json()) as { data: { id: string }[] }).data
    if (!stored) throw new Error('The upload service has stored no file')
    return stored
  }
}

export function useUploadClient(): UploadClient {
  const { session, onUnauthorizedResponse } = useChatContext()
  return useMemo(() => {
    const { baseUrl, headers } = new UploadUri({ session })
    return new UploadClient({ root: baseUrl, defaultHeaders: headers, version: '2025-05-16', onUnauthorizedResponse })
  }, [session, onUnauthorizedResponse])
}
