import type { Document, Resource } from '../requests/json_api'
import { type Answer, readAnswer } from '../requests/read_answer'
import type { RequestOptions } from '../requests/send'
import { Uri } from '../requests/uri'
import { Request } from './request'

/** Sends what may be asked before signing in to a church. Fails unless the service accepts it. */
export const sendOutsideChurches = async (path: string, options?: RequestOptions): Promise<Response> =>
  Request.ensureOk(await Request.signedGlobal(Uri.api(path), options))

export async function askOutsideChurches(path: string, options?: RequestOptions): Promise<Answer> {
  return readAnswer(await sendOutsideChurches(path, options))
}

/** Where the campuses of one church are, also those that the search hides. */
export const campusesOf = (subdomain: string) =>
  `/global/v2/campuses?where[include_hidden]=true&where[organization_subdomain]=${encodeURIComponent(subdomain)}&include=organization`

/** A church by its subdomain, and the first of its campuses. Fails when there is none. */
export async function loadChurchBySubdomain(subdomain: string) {
  const { data, included }: Document<Resource[]> = await askOutsideChurches(campusesOf(subdomain))
  const [campus, organization] = [data[0], included?.[0]]
  if (!campus || !organization) throw new Error('subdomain not found')
  return { campus, organization }
}
