import { connectionFailure } from './http'

interface UploadOptions {
  method?: string
  headers?: Record<string, string>
  body: FormData | Blob | string
  signal?: AbortSignal | undefined
  /** From 0 to 1, while the body is sent. */
  onProgress?: (share: number) => void
}

/** Like `httpFetch`, but tells how far it is, which `fetch` can't. */
export function upload(address: string, options: UploadOptions): Promise<Response> {
  const { method = 'POST', headers = {}, body, signal, onProgress } = options
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest()
    const cancel = () => request.abort()
    request.open(method, address)
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
    request.upload.onprogress = ({ loaded, total }) => total > 0 && onProgress?.(loaded / total)
    // Its headers stay behind: nobody needs them, and `Response` refuses odd ones, which some networks add.
    request.onload = () => resolve(new Response(request.responseText || null, { status: request.status }))
    // Phones call a long silence by another name.
    request.onerror = request.ontimeout = () => reject(new TypeError(connectionFailure))
    request.onabort = () => reject(signal?.reason ?? new DOMException('The upload was cancelled.', 'AbortError'))
    request.onloadend = () => signal?.removeEventListener('abort', cancel)
    signal?.addEventListener('abort', cancel)
    request.send(body)
    if (signal?.aborted) cancel()
  })
}
