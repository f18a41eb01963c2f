import { drawHook } from '@/core-services/testing/draw_hook'
import { endTimers } from '@/core-services/testing/end_timers'
import { until } from '@/core-services/testing/until'
import { schedule } from '../schedule_for_tests'
import { usePlanResponse } from './use_plan_response'

jest.mock('../services_api', () => ({ respondToSchedules: async () => {}, toldAs: () => () => {} }))

afterAll(endTimers)

test('the plan is read again also when the answer has arrived before the screen could show that it is sent', async () => {
  const reload = jest.fn(async () => {})
  const screen = drawHook(() => usePlanResponse('5', reload))
  await until(() => screen.value)
  screen.value?.acceptSchedules([schedule('41')])
  await until(() => reload.mock.calls.length > 0)
  await until(() => !screen.value?.processing)
  expect(reload).toHaveBeenCalledTimes(1)
})
