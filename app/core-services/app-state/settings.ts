import { localClients, localDomains } from 'service-contract'

/**
 * What the build sets. Without a web domain the build talks to the stand-in service on this machine, in every
 * network environment; a release names its domain and begins in production.
 *
 * Expo puts the values in where `process.env.EXPO_PUBLIC_…` stands in full.
 */
const releaseDomain = process.env.EXPO_PUBLIC_WEB_DOMAIN
export const isLocalBuild = !releaseDomain

export type NetworkEnvironment = 'production' | 'staging' | 'development' | 'jest'

export const firstEnvironment: NetworkEnvironment = isLocalBuild ? 'development' : 'production'

/** The domain of the app's web pages in production. A church's pages lie under its subdomain. */
export const webDomain = releaseDomain || localDomains.development
export const developmentWebDomains = ['kirkway.test', localDomains.development]

/** The domain that the service's own links name. */
export const makerApiDomain = process.env.EXPO_PUBLIC_MAKER_API_DOMAIN || 'corvane.test'

export function webDomainOf(environment: NetworkEnvironment): string {
  if (isLocalBuild) return localDomains[environment === 'jest' ? 'production' : environment]
  if (environment === 'staging') return `staging.${webDomain}`
  return environment === 'development' ? 'kirkway.test' : webDomain
}

/** The stand-in service listens where the page came from, unless the build names another port. */
function withPort(host: string): string {
  const port = isLocalBuild && (process.env.EXPO_PUBLIC_STAND_IN_PORT || globalThis.location?.port)
  return port ? `${host}:${port}` : host
}

export const schemeOf = (environment: NetworkEnvironment) =>
  isLocalBuild || environment === 'development' ? 'http' : 'https'

const originUnder = (label: string, environment: NetworkEnvironment) =>
  `${schemeOf(environment)}://${withPort(`${label}.${webDomainOf(environment)}`)}`

/** Always begins with "api.": a church's own host has its subdomain in place of that label. */
export const apiHost = (environment: NetworkEnvironment) => withPort(`api.${webDomainOf(environment)}`)
export const uploadOrigin = (environment: NetworkEnvironment) => originUnder('upload', environment)
export const ingestOrigin = (environment: NetworkEnvironment) => originUnder('ingest', environment)
export const pushStreamAddress = (environment: NetworkEnvironment) =>
  `${originUnder('push-stream', environment).replace(/^http/, 'ws')}/push-stream`

/** Counts a person's unread notifications. A release has one for all environments. */
export const countServiceOrigin = (environment: NetworkEnvironment) =>
  process.env.EXPO_PUBLIC_COUNT_SERVICE_ORIGIN ||
  originUnder('notification-count', isLocalBuild ? environment : 'production')

/** What the maker says about the app's versions. Only production has a file of its own. */
export function releaseInformationUrl(environment: NetworkEnvironment): string {
  const isProduction = environment === 'production' || environment === 'jest'
  return `${originUnder('releases', isProduction ? 'production' : 'staging')}/apps/kirkway/current_version.json`
}

/** These are the same in every environment. */
export const avatarOrigin = () => originUnder('avatars', 'production')
export const webSiteOrigin = () => `${schemeOf('production')}://${withPort(webDomain)}`
export const healthCheckUrl = () => `${originUnder('api', 'production')}/api/v2/health_check`
export const statusUrl = () => `${webSiteOrigin()}/status`

/** By this client the app asks for tokens. */
export function oauthClient(environment: NetworkEnvironment): { id: string; secret: string } {
  if (environment === 'development') return localClients.development
  if (isLocalBuild) return localClients.release
  return {
    id: process.env.EXPO_PUBLIC_OAUTH_CLIENT_ID ?? '',
    secret: process.env.EXPO_PUBLIC_OAUTH_CLIENT_SECRET ?? '',
  }
}

export const makerApiDomainOf = (environment: NetworkEnvironment) =>
  environment === 'development' ? 'corvane.test' : makerApiDomain

/** The service in which the chat searches for GIFs. */
export const gifOrigin = (environment: NetworkEnvironment) =>
  process.env.EXPO_PUBLIC_GIF_ORIGIN || originUnder('gifs', environment)

/** The stand-in takes any key. Without one the chat offers no GIFs. */
const localGifKey = isLocalBuild ? '0'.repeat(32) : undefined
export const gifSearchKeys = {
  ios: process.env.EXPO_PUBLIC_GIF_KEY_IOS || localGifKey,
  android: process.env.EXPO_PUBLIC_GIF_KEY_ANDROID || localGifKey,
}

/** Under which Apple Pay knows the app. */
export const merchantIdentifier = process.env.EXPO_PUBLIC_MERCHANT_IDENTIFIER ?? ''

/** By these 40 hexadecimal digits the push gateway knows the app, on both phones and in every environment. */
export const pushGatewayAppId = process.env.EXPO_PUBLIC_PUSH_GATEWAY_APP_ID || (isLocalBuild ? '0'.repeat(40) : '')

/** The e-mail address of the maker's support desk. */
export const supportAddress = process.env.EXPO_PUBLIC_SUPPORT_ADDRESS || `support@${makerApiDomain}`

export const crashReporterAddress = process.env.EXPO_PUBLIC_CRASH_REPORTER_ADDRESS ?? ''
export const monitoringClientToken = process.env.EXPO_PUBLIC_MONITORING_CLIENT_TOKEN ?? ''
export const monitoringApplicationId = process.env.EXPO_PUBLIC_MONITORING_APPLICATION_ID ?? ''
export const productAnalyticsKey = process.env.EXPO_PUBLIC_PRODUCT_ANALYTICS_KEY ?? ''

/** The numbers under which the App Store lists this app and the one for volunteers' schedules. */
export const appStoreIds = {
  kirkway: process.env.EXPO_PUBLIC_APP_STORE_ID ?? '',
  scheduling: process.env.EXPO_PUBLIC_SCHEDULING_APP_STORE_ID ?? '',
}
