import { createElement } from 'react'
import { grace } from 'stand-in/src/samples/sample_churches.ts'
import { ann } from 'stand-in/src/samples/sample_people.ts'
import type { StandIn } from 'stand-in/src/stand_in.ts'
import { repeatMissedRereads } from '../query-cache/missed_rereads'
import { endTimers } from '../testing/end_timers'
import { enterChurch, showLiveApp } from '../testing/live_app_for_tests'
import { startServiceForTests } from '../testing/service_for_tests'
import { until } from '../testing/until'
import { useCanChat, useChatMe, useDisplayChatIcon, useLastFocusedChatRoute } from './chat_me'
import { LoginManager } from './login_manager'

let service: StandIn
let app: Awaited<ReturnType<typeof showLiveApp>>
let stopRepeating: () => void
const shown: { user?: unknown; failure?: unknown; canChat?: boolean; hasIcon?: boolean; route?: unknown } = {}

function Header() {
  const { user, failure } = useChatMe()
  Object.assign(shown, {
    user,
    failure,
    canChat: useCanChat(),
    hasIcon: useDisplayChatIcon(),
    route: useLastFocusedChatRoute(),
  })
  return null
}

beforeAll(async () => {
  service = await startServiceForTests('rich')
  app = await showLiveApp(createElement(Header))
  stopRepeating = repeatMissedRereads()
})
afterEach(() => LoginManager.logoutCurrentPerson())
afterAll(async () => {
  app.close()
  stopRepeating()
  await service.close()
  endTimers()
})

const requests = () => service.control.requests({ path: '/chat/v2/me' })

test('a guest has no chat, and the service is not asked for one', async () => {
  await enterChurch(service, { guestOf: grace })
  await new Promise((resolve) => setTimeout(resolve, 1100))
  expect(requests()).toEqual([])
  expect(shown).toEqual({
    user: undefined,
    canChat: false,
    hasIcon: false,
    route: { screen: 'Conversations', params: {} },
  })
})

test.each([true, false])('a person whose church offers the chat: %s', async (offered) => {
  const attributes = { can_chat: false, can_chat_pending_age_check: offered }
  service.control.change({ type: 'Person', id: ann.atGrace, attributes })
  await enterChurch(service, { person: ann.atGrace })
  await until(() => shown.user)
  expect([shown.canChat, shown.hasIcon]).toEqual([false, offered])
  expect(new URL(requests().at(-1)?.url ?? '').searchParams.get('fields[Person]')).toBe(
    'can_chat,can_chat_pending_age_check,unread_count,unread_messages',
  )
})

test('who comes back after an outage has the chat’s button again', async () => {
  service.control.change({ type: 'Person', id: ann.atGrace, attributes: { can_chat_pending_age_check: true } })
  service.control.disturb({ path: '/chat/v2/me', status: 500, times: 100 })
  await enterChurch(service, { person: ann.atGrace })
  await until(() => shown.failure)
  service.control.settle()
  for (const state of ['background', 'active'] as const) globalThis.kirkwayTest?.setAppState(state)
  await until(() => shown.hasIcon)
})
