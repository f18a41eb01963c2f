import { connectionFailure } from './connection_failure'

interface UploadOptions {
  method?: string
  headers?: Record<string, string>
  body?: XMLHttpRequestBodyInit | null | undefined
  signal?: AbortSignal | null | undefined
  /** From 0 to 1, while the body is sent. */
  onProgress?: (share: number) => void
}

/** Like `httpFetch`, but tells how far it is, which `fetch` can't. */
export function upload(address: string, options: UploadOptions): Promise<Response> {
  const { method = 'POST', headers = {}, body, signal, onProgress } = options
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest()
    const cancel = () => request.abort()
    const failAsCancelled = () => reject(signal?.reason ?? new DOMException('The request was cancelled.', 'AbortError'))
    if (signal?.aborted) return failAsCancelled()
    request.open(method, address)
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
    request.upload.onprogress = ({ loaded, total }) => total > 0 && onProgress?.(loaded / total)
    request.onload = () => resolve(toResponse(request))
    // Phones call a long silence by another name.
    request.onerror = request.ontimeout = () => reject(new TypeError(connectionFailure))
    request.onabort = failAsCancelled
    request.onloadend = () => signal?.removeEventListener('abort', cancel)
    signal?.addEventListener('abort', cancel)
    request.send(body)
  })
}

function toResponse(request: XMLHttpRequest): Response {
  const lines = request.getAllResponseHeaders().split(/\r?\n/)
  // `Response` takes no odd names, though some servers send them.
  const headers = lines
    .filter((line) => /^[\w-]+:/.test(line))
    .map((line): [string, string] => {
      const colon = line.indexOf(':')
      return [line.slice(0, colon), line.slice(colon + 1).trim()]
    })
  const { status, statusText, responseURL, responseText } = request
  const response = new Response(responseText || null, { status, statusText, headers })
  return Object.defineProperty(response, 'url', { value: responseURL })
}
