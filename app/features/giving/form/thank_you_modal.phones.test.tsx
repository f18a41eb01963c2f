import { setTimeout as wait } from 'node:timers/promises'
import { act, render, screen, waitFor } from '@testing-library/react-native'
import { DeviceEventEmitter } from 'react-native'
import { ThankYouSheet } from './thank_you_modal'

jest.mock('../service/history_hooks', () => ({ useDonorBehind: () => undefined }))

test("the thanks come once Apple Pay's sheet has gone, and stay through a glance at the notices", async () => {
  const areShown = () => screen.queryByText('Thank You!') !== null
  const setState = (app_state: string, time: number) =>
    act(async () => {
      DeviceEventEmitter.emit('appStateDidChange', { app_state })
      await wait(time)
    })
  const draw = (gift?: object) => <ThankYouSheet gift={gift as never} onDone={() => {}} />
  await render(draw())
  await setState('inactive', 100)
  await screen.rerender(draw({ selectedDonationFrequency: 'oneTime' }))
  await setState('active', 100)
  expect(areShown()).toBe(false)
  await waitFor(() => expect(areShown()).toBe(true), { timeout: 5000 })
  await setState('inactive', 100)
  expect(areShown()).toBe(true)
})
