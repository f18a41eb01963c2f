import { useState } from 'react'
import { storage } from '@/platform/storage/storage'
import { Alert } from '@/platform/windows/alert'
import {
  currentEnvironment,
  isNetworkEnvironment,
  NETWORK_ENVIRONMENT,
  type NetworkEnvironment,
  setCurrentEnvironment,
} from '../app-state/environment'
import { sessionControl } from '../app-state/session_control'
import { makerApiDomain, webDomainOf } from '../app-state/settings'
import { LogManager } from '../monitoring/log_manager'
import { PersonStore } from '../session/person_store'
import { keys } from '../tokens/keys'
import { tokenStore } from '../tokens/token_store'
import { PushStreamClient } from './push_stream_client'

export { NETWORK_ENVIRONMENT }

const storageKey = '@NetworkManger:environment'

function enter(environment: NetworkEnvironment): void {
  setCurrentEnvironment(environment)
  EnvironmentManager.pushStreamClient = new PushStreamClient(environment)
}

/** Switches the network environment and remembers the choice. */
export const EnvironmentManager = {
  /** Of the current environment. */
  pushStreamClient: new PushStreamClient(currentEnvironment()),

  get environment(): NetworkEnvironment {
    return currentEnvironment()
  },

  /** Only starts the switch: the old environment is read until the choice is stored. */
  set environment(name: NetworkEnvironment) {
    EnvironmentManager.waitablySetEnvironment(name).catch((error) =>
      LogManager.error(error, { message: 'Failed to switch the network environment', name }),
    )
  },

  async waitablySetEnvironment(name: string): Promise<void> {
    if (!isNetworkEnvironment(name) || name === currentEnvironment()) return
    await storage.set(storageKey, JSON.stringify(name))
    await EnvironmentManager.disconnectFromPushStream()
    enter(name)
    // The app's own token is for the former environment's service.
    tokenStore.clearAppToken()
    keys.clearApplicationKey()
    await EnvironmentManager.connectToPushStream(PersonStore.organizationId)
  },

  /** To be waited for before the first request, or that one goes to the wrong service. */
  async loadEnvironmentPreference(): Promise<NetworkEnvironment> {
    const stored = await storage.get(storageKey)
    if (stored) {
      try {
        const name: unknown = JSON.parse(stored)
        if (isNetworkEnvironment(name)) enter(name)
      } catch (error) {
        LogManager.error(error, { message: 'The stored network environment is not readable' })
      }
    }
    return currentEnvironment()
  },

  /** Never rejects: without a church it resolves to the reason. */
  async connectToPushStream(organizationId: string | null): Promise<true | string> {
    if (!organizationId) return 'Must provide an organization ID to connect to push stream'
    EnvironmentManager.pushStreamClient.connect(organizationId)
    return true
  },

  async disconnectFromPushStream(): Promise<true> {
    EnvironmentManager.pushStreamClient.disconnect()
    return true
  },

  /** The environment that a web address belongs to. */
  inferEnvironment(origin: string): NetworkEnvironment {
    const host = origin.replace(/^[a-z]+:\/\//i, '').replace(/:\d+$/, '')
    const liesOn = (domain: string) => host === domain || host.endsWith(`.${domain}`)
    if (host.endsWith(`-staging.${makerApiDomain}`) || liesOn(webDomainOf('staging'))) return 'staging'
    if (liesOn(makerApiDomain) || liesOn(webDomainOf('production'))) return 'production'
    return host.endsWith('.test') || liesOn(webDomainOf('development')) ? 'development' : 'production'
  },
}

async function switchTo(choice: NetworkEnvironment): Promise<void> {
  const former = currentEnvironment()
  // First the logout, which still talks to the former service with its token.
  if (choice !== former && [choice, former].includes('development')) await sessionControl().logoutCurrentPerson()
  await EnvironmentManager.waitablySetEnvironment(choice)
  await keys.clear()
}

/** For developers: nobody else should get to another service, and never unasked. */
export function showEnvironmentPrompt(onChoice?: (environment: NetworkEnvironment) => void): void {
  const option = (text: string, choice: NetworkEnvironment) => ({
    text,
    onPress: () => {
      onChoice?.(choice)
      switchTo(choice).catch((error) => LogManager.error(error, { message: 'Failed to switch the environment' }))
    },
  })
  Alert.alert('Choose environment...', '', [
    option('Development', 'development'),
    option('Staging', 'staging'),
    option('Production', 'production'),
    { text: 'Cancel', style: 'cancel' },
  ])
}

export function useEnvironment() {
  const [environment, setEnvironment] = useState(currentEnvironment)
  return { environment, showSwitchPrompt: () => showEnvironmentPrompt(setEnvironment) }
}
