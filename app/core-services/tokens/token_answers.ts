import { readAnswer, UnreadableAnswerError } from '../requests/read_answer'
import { formatTokenResponse, isTokenRecord, type TokenRecord } from './token_record'

/** An answer without a token is a passing failure: nothing is stored, and the token before it stays. */
function requireToken(value: unknown): TokenRecord {
  if (!isTokenRecord(value)) throw new UnreadableAnswerError()
  return value
}

/** What the OAuth endpoint answers is the token itself. */
export const readOAuthToken = async (response: Response): Promise<TokenRecord> =>
  requireToken(await readAnswer(response))

/** A sign-in, and a church's web host, wrap the token in a record. */
export async function readTokenDocument(response: Response): Promise<TokenRecord> {
  const document = await readAnswer(response)
  return requireToken(document.data?.attributes?.created_at && formatTokenResponse(document))
}
