// The system's side of pushes in a browser, which journeys drive. The app's side is `push.web.ts`.
import { offerToTests, type TestPush } from '../testing/test_object'
import type { PushChannel, PushMessage, PushPayload } from './push_types'

export const pushService = {
  shown: { tray: [] as PushMessage[], badge: 0, channels: [] as PushChannel[], permissionRequests: 0 },
  lastTap: null as PushMessage | null,
  // As on phones, a push in front is swallowed until the app says otherwise.
  shouldShow: (_message: PushMessage): boolean | Promise<boolean> => false,
  tokenListeners: new Set<(token: string) => void>(),
  tapListeners: new Set<(message: PushMessage) => void>(),
  tasks: new Map<string, (payload: PushPayload | null) => void | Promise<void>>(),
  registeredTasks: new Set<string>(),
}

let made = 0

export const completed = (given: TestPush): PushMessage => ({
  identifier: given.identifier ?? `push-${Date.now()}-${++made}`,
  title: given.title ?? null,
  payload: given.payload ?? null,
})

export function removeFromTray(identifier: string) {
  pushService.shown.tray = pushService.shown.tray.filter((message) => message.identifier !== identifier)
}

export function announceToken(token: string) {
  for (const listener of [...pushService.tokenListeners]) listener(token)
}

offerToTests({
  pushes: pushService.shown,
  changePushToken(token) {
    offerToTests({ pushSettings: { ...globalThis.kirkwayTest?.pushSettings, token } })
    announceToken(token)
  },
  async deliverPush(given, app = 'in front') {
    const message = completed(given)
    const isShown = app === 'in front' ? await pushService.shouldShow(message) : Boolean(message.title)
    if (isShown) pushService.shown.tray.push(message)
    if (app === 'behind') {
      for (const name of pushService.registeredTasks) await pushService.tasks.get(name)?.(message.payload)
    }
    return isShown
  },
  tapPush(given) {
    const message = pushService.shown.tray.find(({ identifier }) => identifier === given.identifier) ?? completed(given)
    removeFromTray(message.identifier)
    pushService.lastTap = message
    for (const listener of [...pushService.tapListeners]) listener(message)
  },
})
