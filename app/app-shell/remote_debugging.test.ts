import { createElement, useEffect } from 'react'
import { createRoot } from 'test-renderer'
import { Configs } from '@/core-services/monitoring/config_manager'
import { setConfig } from '@/core-services/monitoring/configs'
import { SessionContext } from '@/core-services/session/session_context'
import { deviceInfo } from '@/platform/device/device_info'
import { RemoteDebugging } from './remote_debugging'

const build = deviceInfo.buildNumber

async function isOnFor(targets: unknown, session?: { person?: string; church?: string }): Promise<boolean> {
  setConfig('is_remote_debug_enabled', false)
  setConfig('remote_debug', targets)
  const recordOf = (id: string | undefined) => (id ? { id, type: '', attributes: {} } : null)
  const value = { currentPerson: recordOf(session?.person), currentOrganization: recordOf(session?.church) }
  const debugging = createElement(RemoteDebugging, { hasSession: session !== undefined })
  const root = createRoot()
  await new Promise<void>((resolve) => {
    // The effects of what stands before it have run by then.
    const End = () => {
      useEffect(resolve, [])
      return null
    }
    root.render(createElement(SessionContext, { value: value as never }, debugging, createElement(End)))
  })
  root.unmount()
  return Configs.is_remote_debug_enabled
}

test.each([
  ['the build', [{ by_build: build }], undefined, true],
  ['the build as a number', [{ by_build: Number(build) }], undefined, false],
  ['a church that nobody is in yet', [{ by_org_id: '42' }], {}, false],
  ['the church', [null, { by_build: '1' }, { by_user_id: '7', by_org_id: '42' }], { person: '8', church: '42' }, true],
  ['the person', [{ by_user_id: '8', by_org_id: '1' }], { person: '8', church: '42' }, true],
  ['nobody', [{}], { person: '8', church: '42' }, false],
  ['what is no list', { by_build: build }, undefined, false],
  ['a text', build, undefined, false],
])('a configuration that names %s', async (_, targets, session, expected) => {
  expect(await isOnFor(targets, session)).toBe(expected)
})
