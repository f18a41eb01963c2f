import { act, render, screen } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Text } from 'react-native'
import { LoggedInGuard } from '@/app-shell/guards/logged_in_guard'
import { PersonStore } from '@/core-services/session/person_store'
import { guardedBy } from './guarded_screen'

jest.mock('@/app-shell/guards/redirect', () => ({ Redirect: () => null }))

test('nothing inside a guard is made while it lets nobody pass', async () => {
  const drawn = jest.fn()
  const Probe = ({ children }: { children: ReactNode }) => {
    drawn()
    return children
  }
  const Layout = guardedBy(LoggedInGuard, Probe)
  const page = (
    <Layout>
      <Text>Applications</Text>
    </Layout>
  )
  PersonStore.isLoggedIn = false
  await render(page)
  expect(drawn).not.toHaveBeenCalled()

  await act(async () => {
    PersonStore.isLoggedIn = true
  })
  expect(screen.getByText('Applications')).toBeOnTheScreen()
  expect(drawn).toHaveBeenCalled()
})
