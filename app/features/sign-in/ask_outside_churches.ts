import { type Answer, readAnswer } from '@/core-services/requests/read_answer'
import type { RequestOptions } from '@/core-services/requests/send'
import { Uri } from '@/core-services/requests/uri'
import { Request } from '@/core-services/signed-requests/request'

/** Sends what may be asked before signing in to a church. Fails unless the service accepts it. */
export const sendOutsideChurches = async (path: string, options?: RequestOptions): Promise<Response> =>
  Request.ensureOk(await Request.signedGlobal(Uri.api(path), options))

export async function askOutsideChurches(path: string, options?: RequestOptions): Promise<Answer> {
  return readAnswer(await sendOutsideChurches(path, options))
}
