import type { Document, Resource } from '@/core-services/requests/json_api'
import { getAllHandler } from '@/core-services/requests/pages'
import { UnreadableAnswerError } from '@/core-services/requests/read_answer'
import type { RequestOptions } from '@/core-services/requests/send'
import { Request } from '@/core-services/signed-requests/request'

export const givingVersion = { headers: { 'X-CVN-API-Version': '2018-08-01' } }

/** An answer without a record says nothing about the records. */
export function withData<Data>(answer: Partial<Document<Data>> | null | undefined): Document<Data> {
  if (!answer?.data) throw new UnreadableAnswerError()
  return answer as Document<Data>
}

export const readDocument = async <Data = Resource>(path: string, options: RequestOptions = {}) =>
  withData<Data>(await Request.get(path, options))

export const readGiving = <Data = Resource>(path: string) => readDocument<Data>(path, givingVersion)

/** The records of all pages. */
export async function readAll(path: string, options: RequestOptions = {}): Promise<Resource[]> {
  const readOn = getAllHandler({ api: { get: (address) => readDocument<Resource[]>(address) } })
  return (await readOn(await readDocument<Resource[]>(path, options))).data
}

export const givingRequestAll = (path: string) => readAll(path, givingVersion)

/** An organization's flags come beside its record; everybody finds them in it. */
export const withMeta = <Data>({ data, meta }: Document<Data>) => ({ ...data, meta })
