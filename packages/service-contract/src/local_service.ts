/**
 * The names under which the stand-in service answers, without its port, one domain for each network environment.
 * Before each domain stand "api." for the API and the subdomain of a church for its pages.
 */
export const localDomains = {
  development: 'kirkway.localhost',
  staging: 'staging.kirkway.localhost',
  production: 'production.kirkway.localhost',
} as const

/** The OAuth clients that the stand-in service knows: placeholder words, worth nothing outside this machine. */
export const localClients = {
  development: { id: 'kirkway-development', secret: 'kirkway-development-secret' },
  release: { id: 'kirkway-release', secret: 'kirkway-release-secret' },
} as const
