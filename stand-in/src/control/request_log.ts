import type { Ask } from '../frame/ask.ts'

export interface ReceivedRequest {
  method: string
  /** The whole address. */
  url: string
  path: string
  headers: Record<string, string>
  /** Parsed JSON, another text, or the number of bytes. */
  body: unknown
  /** Of the answer; absent while it is worked on or when the connection was cut. */
  status?: number
}

const keptRequests = 5000

export class RequestLog {
  #requests: ReceivedRequest[] = []

  add({ method, url, headers, body }: Ask): ReceivedRequest {
    const request = {
      method,
      url: url.href,
      path: url.pathname,
      headers,
      body: readable(body, headers['content-type'] ?? ''),
    }
    this.#requests.push(request)
    if (this.#requests.length > keptRequests) this.#requests.shift()
    return request
  }

  /** The requests to a path ("*" at its end: to all that begin so), the oldest first. */
  find({ path = '*', method }: { path?: string; method?: string } = {}): ReceivedRequest[] {
    const start = path.endsWith('*') ? path.slice(0, -1) : undefined
    return this.#requests.filter(
      (request) =>
        (start === undefined ? request.path === path : request.path.startsWith(start)) &&
        (method === undefined || request.method === method),
    )
  }

  clear(): void {
    this.#requests = []
  }
}

function readable(body: Buffer, type: string): unknown {
  if (body.length === 0) return undefined
  if (!/json|text|urlencoded/.test(type)) return body.length
  const text = body.toString()
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}
