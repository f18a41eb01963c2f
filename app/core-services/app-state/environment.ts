import { firstEnvironment, type NetworkEnvironment } from './settings'

export const NETWORK_ENVIRONMENT = {
  production: 'production',
  staging: 'staging',
  development: 'development',
  /** Automated test runs. Treated as production everywhere. */
  jest: 'jest',
} as const satisfies { [Name in NetworkEnvironment]: Name }

export type { NetworkEnvironment }

export const isNetworkEnvironment = (name: unknown): name is NetworkEnvironment =>
  typeof name === 'string' && Object.hasOwn(NETWORK_ENVIRONMENT, name)

let current: NetworkEnvironment = firstEnvironment

/** The environment that every address derives from. The environment manager switches it and remembers the choice. */
export const currentEnvironment = () => current

export function setCurrentEnvironment(environment: NetworkEnvironment): void {
  current = environment
}
