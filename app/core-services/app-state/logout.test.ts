import { fillLogoutSteps, runLogoutSteps } from '../session/logout_steps'
import { logoutAfterRefusal, registerSessionControl, runLogout, sessionGeneration } from './session_control'

test('the steps run in their own order, and one that fails stops none of the others', async () => {
  const done: string[] = []
  fillLogoutSteps({ vexo: () => done.push('vexo'), person: () => done.push('person') })
  fillLogoutSteps({
    checkIns: () => {
      throw new Error('Oh')
    },
    pushToken: async () => done.push('pushToken'),
  })
  await runLogoutSteps()
  expect(done).toEqual(['pushToken', 'person', 'vexo'])
  await runLogoutSteps((name) => name === 'person')
  expect(done.slice(3)).toEqual(['person'])
})

test('whoever logs out meanwhile waits for the running logout; a refused request of that logout does not', async () => {
  const errorLogoutCurrentPerson = jest.fn()
  registerSessionControl({ errorLogoutCurrentPerson } as never)
  const before = sessionGeneration()
  const other = jest.fn()
  const running = runLogout(async () => expect(await logoutAfterRefusal(new Error('Revoked'))).toBe(false))
  await Promise.all([running, runLogout(other)])
  expect(other).not.toHaveBeenCalled()
  expect(errorLogoutCurrentPerson).not.toHaveBeenCalled()
  expect(sessionGeneration()).not.toBe(before)
})
