import { currentEnvironment } from '@/core-services/app-state/environment'
import { isLoggingOut, sessionGeneration } from '@/core-services/app-state/session_control'
import { countServiceOrigin } from '@/core-services/app-state/settings'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { cache } from '@/core-services/query-cache/query_client'
import { getCacheKey, getRequestPath, isResource, type Resource } from '@/core-services/requests/json_api'
import { chatUserParams } from '@/core-services/session/chat_me'
import { PersonStoreKeys } from '@/core-services/session/person_store_keys'
import { Request } from '@/core-services/signed-requests/request'
import { readStoredJson } from '@/core-services/stored-values/stored_json'
import { tokenStore } from '@/core-services/tokens/token_store'
import { operatingSystem } from '@/platform/device/operating_system'
import { push } from '@/platform/push/push'
import { storage } from '@/platform/storage/storage'

const countOf = (value: unknown): number => {
  const count = Number(value)
  return Number.isInteger(count) && count > 0 ? count : 0
}

async function unreadNotifications(organization: Resource, person: Resource): Promise<number> {
  const path = `${countServiceOrigin(currentEnvironment())}/anonymous/v1/count`
  const params = { organization_id: encodeURIComponent(organization.id), person_id: encodeURIComponent(person.id) }
  return countOf((await Request.get(getRequestPath({ path, params }))).kirkway)
}

/** When the chat doesn't answer, what it said last. */
async function unreadMessages(isSameSession: () => boolean): Promise<number> {
  const answer = await Request.get(getRequestPath(chatUserParams)).catch(() => undefined)
  if (!isResource(answer?.data)) return countOf(await storage.get(PersonStoreKeys.PersonChatCountKey))
  const count = countOf(answer.data.attributes.unread_count)
  if (isSameSession()) {
    cache.setQueryData(getCacheKey(chatUserParams), answer)
    storage.set(PersonStoreKeys.PersonChatCountKey, String(count)).catch(() => {})
  }
  return count
}

/** Puts the unread notifications and chat messages on the app's icon. Android counts its tray by itself. */
export async function updateBadgeCount(): Promise<void> {
  if (operatingSystem === 'android' || isLoggingOut()) return
  const generation = sessionGeneration()
  const isSameSession = () => generation === sessionGeneration()
  try {
    // Started by a push in the background, the app has nothing but its storage.
    await tokenStore.restored
    const organization = await readStoredJson<Resource>(PersonStoreKeys.PersonStoreOrganizationKey)
    const person = await readStoredJson<Resource>(PersonStoreKeys.PersonStorePersonKey)
    if (!organization?.id || !person?.id || !tokenStore.authToken?.access_token || !isSameSession()) return

    const notifications = await unreadNotifications(organization, person)
    if (!isSameSession()) return
    const count = notifications + (await unreadMessages(isSameSession))
    if (!isSameSession()) return
    LogManager.debug('push_notifications', `settting badge count to ${count}`)
    await push.setBadge(count)
  } catch (error) {
    LogManager.warn('push_notifications', 'Error updating badge count', error)
  }
}
