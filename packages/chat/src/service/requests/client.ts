import { chatHost } from '../../host/host'
import type { NextToken } from '../../host/session'
import { type ApiResource, transformDocument } from './documents'
import { queryPairs, withQuery } from './query_string'
import type { RequestArgs } from './request_args'

interface ClientOptions {
  /** The address of one area of the API. */
  root: string
  defaultHeaders: Record<string, string>
  version: string
  onUnauthorizedResponse?: NextToken | undefined
}

const JSON_API = 'application/vnd.api+json'

/** Speaks JSON:API to one area. A refused request fails with the response itself. */
export class Client {
  readonly root: string
  readonly headers: Record<string, string>
  readonly #onUnauthorizedResponse: NextToken | undefined

  constructor({ root, defaultHeaders, version, onUnauthorizedResponse }: ClientOptions) {
    this.root = root
    this.headers = { Accept: JSON_API, 'Content-Type': JSON_API, 'X-CVN-API-Version': version, ...defaultHeaders }
    this.#onUnauthorizedResponse = onUnauthorizedResponse
  }

  get<Data>(args: RequestArgs): Promise<ApiResource<Data>> {
    return this.#request('GET', args)
  }

  post<Data>(args: RequestArgs): Promise<ApiResource<Data>> {
    return this.#request('POST', args)
  }

  patch<Data>(args: RequestArgs): Promise<ApiResource<Data>> {
    return this.#request('PATCH', args)
  }

  delete(args: RequestArgs): Promise<ApiResource<undefined>> {
    return this.#request('DELETE', args)
  }

  handleNotOk(response: Response): never {
    throw response
  }

  /** Once more with the next token if this one is no longer good: then nothing has been done. */
  async signed(send: (headers: Record<string, string>) => Promise<Response>): Promise<Response> {
    const response = await send(this.headers)
    const next = response.status === 401 && (await this.#onUnauthorizedResponse?.())
    return next ? send({ ...this.headers, Authorization: `Bearer ${next.access_token}` }) : response
  }

  async #request<Data>(method: string, { url, data = {}, headers }: RequestArgs): Promise<ApiResource<Data>> {
    const response = await this.signed((own) =>
      chatHost().send(withQuery(this.root + url, queryPairs(data)), {
        method,
        headers: { ...own, ...headers },
        ...(method !== 'GET' && data.data && { body: JSON.stringify({ data: data.data }) }),
      }),
    )
    if (!response.ok) this.handleNotOk(response)
    const text = await response.text()
    return transformDocument(text ? JSON.parse(text) : {})
  }
}
