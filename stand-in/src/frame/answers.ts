/**
 * Builds the plain objects in which handlers return a status, headers and a body. The curried
 * `answer` fixes the content type first, and the JSON builders serialize the body before they hand
 * it on. A `Refusal` carries a finished JSON:API error answer through a throw, so code deep inside
 * a request can end it.
 */
export interface Answer {
  status: number
  headers: Record<string, string>
  body: string | Uint8Array
}

/**
 * The caller's headers are spread last, so a lower-case `content-type` among them replaces the one
 * fixed here.
 */
const answer =
  (type: string) =>
  (body: string | Uint8Array, status = 200, headers: Record<string, string> = {}) => ({
    status,
    headers: { 'content-type': type, ...headers },
    body,
  })

export const html = answer('text/html; charset=utf-8')
export const svg = answer('image/svg+xml; charset=utf-8')

export const json = (body: unknown, status = 200, headers: Record<string, string> = {}): Answer =>
  answer('application/json; charset=utf-8')(JSON.stringify(body), status, headers)

export const jsonApi = (body: unknown, status = 200, headers: Record<string, string> = {}): Answer =>
  answer('application/vnd.api+json; charset=utf-8')(JSON.stringify(body), status, headers)

export const file = (bytes: Uint8Array, type: string, headers: Record<string, string> = {}): Answer =>
  answer(type)(bytes, 200, headers)

export const nothing = (): Answer => ({ status: 204, headers: {}, body: '' })

export const redirect = (address: string, headers: Record<string, string> = {}): Answer => ({
  status: 302,
  headers: { location: address, ...headers },
  body: '',
})

/**
 * JSON:API wants `status` as a string. Without a parameter the spread adds nothing, so the error
 * has no `source`.
 */
export const refusalBody = (status: number, detail: string, parameter?: string) => ({
  errors: [{ status: String(status), detail, ...(parameter && { source: { parameter } }) }],
})

/** Thrown by a handler, it becomes the answer: `throw new Refusal(422, "can't be blank", 'first_name')`. */
export class Refusal extends Error {
  readonly answer: Answer

  constructor(status: number, detail: string, parameter?: string, headers: Record<string, string> = {}) {
    super(detail)
    this.answer = jsonApi(refusalBody(status, detail, parameter), status, headers)
  }
}
