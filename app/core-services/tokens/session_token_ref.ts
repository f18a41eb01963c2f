import type { RequestOptions } from '../requests/send'
import type { TokenRecord } from './token_record'

export type SignedRequest = [address: string, options: RequestOptions]

/** How requests are signed and their answers examined, whatever kind of login is current. */
export interface TokenFacade {
  readonly token: TokenRecord | undefined
  get: (forceRefresh?: boolean) => Promise<string>
  clear: () => Promise<void>
  /** `refusedToken` is what this request carried when it was refused as expired. */
  onRequest: (
    address: string,
    options: RequestOptions,
    forceRefresh?: boolean,
    refusedToken?: string,
  ) => Promise<SignedRequest>
  /** `usedToken` is what the request carried. */
  onResponse: (response: Response, usedToken?: string) => Promise<Response>
}

/** Empty until the screen tree is there. */
export const sessionTokenRef: { current: TokenFacade | undefined } = { current: undefined }
