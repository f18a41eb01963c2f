/** What a bearer token begins with; a person's own token has no prefix. */
export const tokenPrefixes = { guest: 'org_', impersonation: 'imp_' } as const

/** Words in the text of a 401 answer that tell why the token was refused. */
export const refusalHints = {
  expired: 'baboon',
  revoked: 'capuchin',
  personGone: 'flamingo',
  noAccess: 'trash_panda',
} as const

export type RefusalReason = keyof typeof refusalHints

/** The bodies of 401 answers to a refresh that will never succeed. */
export const refreshRefusals = {
  revoked: {
    error: 'invalid_grant',
    error_description:
      'The provided authorization grant is invalid, expired, revoked, does not match the redirection URI used in the authorization request, or was issued to another client.',
  },
  personGone: { error: 'invalid_request', error_description: 'The refresh token is no longer valid' },
} as const
