import { operatingSystem } from '../device/operating_system'
import { browserStore } from '../storage/browser_store'
import { offerToTests } from '../testing/test_object'
import { announceToken, completed, pushService, removeFromTray } from './browser_push_service'
import type { Push, PushMessage } from './push_types'

const settings = () => globalThis.kirkwayTest?.pushSettings ?? {}
// No push reaches a page. In test builds it passes for a phone whose owner agrees.
const usualAnswer = process.env.EXPO_PUBLIC_KIRKWAY_TEST === '1' ? 'granted' : 'denied'

const givenUpKey = 'browserPushTokensGivenUp'
const givenUpTokens = () => Number(browserStore.getItem(givenUpKey) ?? 0)
const usualToken = () => ['browser-push-token', givenUpTokens() || []].flat().join('-')

function listen<T>(listeners: Set<(value: T) => void>, listener: (value: T) => void) {
  const entry = (value: T) => listener(value)
  listeners.add(entry)
  return () => void listeners.delete(entry)
}

/** In test builds `?push=` holds, as JSON, the push whose tap started the app. */
function startingTap(): PushMessage | null {
  const text = new URLSearchParams(globalThis.window?.location.search).get('push')
  if (!text || process.env.EXPO_PUBLIC_KIRKWAY_TEST !== '1') return null
  return completed({ identifier: 'starting-push', ...JSON.parse(text) })
}

export const push: Push = {
  async setChannel(channel) {
    if (operatingSystem !== 'android') return
    pushService.shown.channels = [...pushService.shown.channels.filter(({ id }) => id !== channel.id), channel]
  },
  getPermission: async () => settings().permission ?? 'undetermined',
  async requestPermission() {
    pushService.shown.permissionRequests += 1
    const { permission: before = 'undetermined', answer = usualAnswer } = settings()
    const permission = before === 'undetermined' ? answer : before
    offerToTests({ pushSettings: { ...settings(), permission } })
    return permission
  },
  async getToken() {
    const { token = usualToken() } = settings()
    announceToken(token)
    return token
  },
  async giveUpToken() {
    browserStore.setItem(givenUpKey, `${givenUpTokens() + 1}`)
  },
  onToken: (listener) => listen(pushService.tokenListeners, listener),
  decideInForeground(shouldShow) {
    pushService.shouldShow = shouldShow
  },
  onTap: (listener) => listen(pushService.tapListeners, listener),
  getLastTap() {
    pushService.lastTap ??= startingTap()
    return pushService.lastTap
  },
  async setBadge(count) {
    pushService.shown.badge = count
  },
  getTray: async () => [...pushService.shown.tray],
  dismiss: async (identifier) => removeFromTray(identifier),
  async dismissAll() {
    pushService.shown.tray = []
  },
  defineBackgroundTask: (name, task) => void pushService.tasks.set(name, task),
  registerBackgroundTask: async (name) => void pushService.registeredTasks.add(name),
  unregisterBackgroundTasks: async () => pushService.registeredTasks.clear(),
}
