import { Request } from '@/core-services/requests/request'
import type { RequestOptions } from '@/core-services/requests/send'
import { Uri } from '@/core-services/requests/uri'

/** Sends what may be asked before signing in to a church. Fails unless the service accepts it. */
export const sendOutsideChurches = async (path: string, options?: RequestOptions): Promise<Response> =>
  Request.ensureOk(await Request.signedGlobal(Uri.api(path), options))

// biome-ignore lint/suspicious/noExplicitAny: the path decides what is answered; who asks names the type
export async function askOutsideChurches(path: string, options?: RequestOptions): Promise<any> {
  return (await sendOutsideChurches(path, options)).json()
}
