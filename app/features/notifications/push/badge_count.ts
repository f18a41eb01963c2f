import { currentEnvironment } from '@/core-services/app-state/environment'
import { isLoggingOut, sessionGeneration } from '@/core-services/app-state/session_control'
import { countServiceOrigin } from '@/core-services/app-state/settings'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { readBesideScreens } from '@/core-services/query-cache/reads'
import { getRequestPath, isResource, type Resource } from '@/core-services/requests/json_api'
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
  const answer = await readBesideScreens(chatUserParams).catch(() => undefined)
  const chatPerson = answer && 'data' in answer ? answer.data : undefined
  if (!isResource(chatPerson)) return countOf(await storage.get(PersonStoreKeys.PersonChatCountKey))
  const count = countOf(chatPerson.attributes['unread_count'])
  if (isSameSession()) storage.set(PersonStoreKeys.PersonChatCountKey, String(count)).catch(() => {})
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

    const [notifications, messages] = await Promise.all([
      unreadNotifications(organization, person),
      unreadMessages(isSameSession),
    ])
    if (!isSameSession()) return
    const count = notifications + messages
    LogManager.debug('push_notifications', `settting badge count to ${count}`)
    await push.setBadge(count)
  } catch (error) {
    LogManager.warn('push_notifications', 'Error updating badge count', error)
  }
}
