// Requests beside the clients, and guards for whoever writes a request function of their own. The chat calls none of them.
import { chatHost } from '../../host/host'
import { type RawCollection, type RawDocument, transformDocument } from './documents'
import { queryPairs, withQuery } from './query_string'
import type { RequestArgs } from './request_args'

type RawRequest = (args: RequestArgs) => Promise<RawDocument>

/** The address's own parameters win over those of the data. */
function withSortedQuery({ url, data = {} }: RequestArgs): string {
  const [, address = '', query = ''] = /^([^?#]*)\??([^#]*)/.exec(url) ?? []
  const own = [...new URLSearchParams(query)]
  const added = queryPairs(data).filter(([name]) => !own.some(([ownName]) => ownName === name))
  return withQuery(
    address,
    [...added, ...own].sort((a, b) => Number(String(a) > String(b)) - Number(String(a) < String(b))),
  )
}

/** Sends no headers but the given ones. Resolves to the JSON of the answer, or to an empty text. */
export async function makeRequest({ action = 'GET', ...args }: RequestArgs & { action?: string }): Promise<unknown> {
  const response = await chatHost().send(action === 'GET' ? withSortedQuery(args) : args.url, {
    method: action,
    ...(args.headers && { headers: args.headers }),
    ...(['POST', 'PATCH'].includes(action) && { body: JSON.stringify(args.data ?? {}) }),
  })
  if (!response.ok) throw response
  const text = await response.text()
  return text && JSON.parse(text)
}

const listMeta = 'total_count count prev next can_order_by can_query_by can_include can_filter parent'.split(' ')

export const concatRecords = (first: RawCollection, second: RawCollection): RawCollection => ({
  data: [...first.data, ...second.data],
  included: [...first.included, ...second.included],
  meta: Object.fromEntries(Object.entries(second.meta ?? {}).filter(([name]) => listMeta.includes(name))),
})

export function throwErrorIfQueryParams(url: string): Promise<void> {
  if (/\?[^#]/.test(url)) throw new Error('Must pass query params as data arg')
  return Promise.resolve()
}

export async function throwErrorIfFieldsMissing(request: RawRequest, args: RequestArgs) {
  const fields = args.data?.fields
  if (!fields) throw new Error(`Must pass fields for request: ${args.url}`)
  const document = await request(args)
  const types = new Set([document.data ?? [], document.included ?? []].flat().map(({ type }) => type))
  const missing = [...types].filter((type) => type && !Object.hasOwn(fields, type))
  if (missing.length === 0) return transformDocument(document)
  throw new Error(`Must include fields for types: ${JSON.stringify(missing)} for request ${args.url}`)
}

export const ensureFieldsInDev = async (request: RawRequest, args: RequestArgs) =>
  transformDocument(await request(args))

export const ensureNoQueryParamsInDev = ensureFieldsInDev

export const friendlyErrors = (request: RawRequest, args: RequestArgs) =>
  throwErrorIfQueryParams(args.url).then(() => throwErrorIfFieldsMissing(request, args))

export const noQueryParamsFriendlyErrors = (request: RawRequest, args: RequestArgs) =>
  throwErrorIfQueryParams(args.url).then(() => ensureNoQueryParamsInDev(request, args))
