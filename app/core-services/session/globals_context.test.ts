import { useContext } from 'react'
import { drawHook } from '../testing/draw_hook'
import { until } from '../testing/until'
import { GlobalsContext, reducer, useGlobalsFor } from './globals_context'

test('a logout forgets the sign-in, but neither the launch nor what comes after the next sign-in', async () => {
  const screen = drawHook(() => ({ ...useContext(GlobalsContext), auth: useGlobalsFor('auth') }))
  await until(() => screen.value)
  const { globals, setGlobal } = screen.value as NonNullable<typeof screen.value>
  // Without a provider there are the defaults, and nothing to change.
  setGlobal('appLaunch', 'ready', true)
  expect(screen.value?.auth.isInGuestMode).toBe(false)

  const set = (state: typeof globals, scope: never, key: string, value: unknown) =>
    reducer(state, { type: 'set_value_for_key_in_scope', scope, key, value })
  const launched = set(globals, 'appLaunch' as never, 'ready', true)
  const waiting = set(launched, 'postLogin' as never, 'postLoginUrl', '/groups')
  const signedIn = set(waiting, 'auth' as never, 'isInGuestMode', true)
  expect(signedIn.auth.isInGuestMode).toBe(true)
  expect(reducer(signedIn, { type: 'logout' })).toEqual(waiting)
  expect(globals.appLaunch.ready).toBe(false)
  expect(() => set(globals, 'shop' as never, 'ready', true)).toThrow(
    'Scope: shop not found. Please add it to the GlobalsContext',
  )
  screen.close()
})
