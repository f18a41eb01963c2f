import { addressForLog } from '../monitoring/address_for_log'
import { LogManager } from '../monitoring/log_manager'

interface ErrorEntry {
  detail?: string
  source?: { parameter?: string }
}

// biome-ignore lint/suspicious/noExplicitAny: a body from outside may hold anything
type Body = any

/** An error that holds a response which was not accepted, and reads its body. Reading never fails nor uses it up. */
export class AnsweredError extends Error {
  readonly response: Response
  readonly status: number
  readonly statusText: string
  private body: Promise<Body> | undefined

  constructor(message: string, response: Response) {
    super(message)
    this.response = response
    this.status = response.status
    this.statusText = response.statusText
  }

  /** No field of its own, so that a logged error doesn't hold the address. */
  get url(): string {
    return this.response.url
  }

  clone(): Response {
    try {
      return this.response.clone()
    } catch {
      return this.response
    }
  }

  async text(): Promise<string> {
    try {
      return await this.response.clone().text()
    } catch (error) {
      const address = addressForLog(this.url)
      LogManager.warn('ResponseError', `Failed to clone/stream ${address} response`, { error, status: this.status })
      return ''
    }
  }

  /** The body, or what stands in for one that is empty or isn't JSON. */
  json(): Promise<Body> {
    this.body ??= this.readJson()
    return this.body
  }

  private async readJson(): Promise<Body> {
    const text = await this.text()
    if (text) {
      try {
        return JSON.parse(text)
      } catch (error) {
        LogManager.warn('ResponseError', `Failed to parse JSON: ${text}`, { error, status: this.status })
      }
    }
    const { errors } = this.response as { errors?: unknown[] }
    if (errors?.length) return { errors }
    return text ? { _raw: text } : {}
  }

  /** What the service says about the failure, a line for each entry; empty when it says nothing. */
  async errors(): Promise<string> {
    try {
      const body = await this.json()
      const lines = Array.isArray(body?.errors) ? body.errors.map(errorLine).join('\n') : ''
      return lines || String(body?._raw ?? '').trim()
    } catch {
      return ''
    }
  }
}

function errorLine({ detail, source }: ErrorEntry): string {
  const field = source?.parameter?.replace(/[._]/g, ' ')
  const line = [field, detail].filter(Boolean).join(' ').trim()
  const sentence = line.replace(/^\w/, (letter) => letter.toUpperCase())
  return sentence.endsWith('.') ? sentence : `${sentence}.`
}

export class ResponseError extends AnsweredError {
  constructor(response: Response) {
    super(`Invalid HTTP response ${response.status}`, response)
    this.name = 'ResponseError'
  }
}

/** An unexpected answer on the way of tokens. Not to be taken for `HTTPError`. */
export class HttpError extends AnsweredError {
  constructor(message: string, response: Response) {
    super(message, response)
    this.name = 'HttpError'
  }
}

/** The text of a failure without the address of the request, which is nothing for people to read. */
export function messageForPeople(error: unknown): string {
  const message = error instanceof Error ? error.message : typeof error === 'string' ? error : ''
  return message.replace(/(\s+for)?\s*\bhttps?:\/\/\S+/g, '').trim()
}
