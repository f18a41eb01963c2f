import { act, render } from '@testing-library/react-native'
import { ImagePicker } from '../../../host/adapters'
import { type ChatHost, configureChatHost } from '../../../host/host'
import { usePicking } from './picking'

const photo = { uri: 'file:///photo.jpg', mimeType: 'image/jpeg', fileSize: 9, width: 4, height: 3 }

let stored: unknown
const alert = jest.fn()
configureChatHost({
  changeStoredValue(_key: string, change: (now: unknown) => unknown) {
    stored = change(stored)
  },
  Alert: { alert },
} as unknown as ChatHost)

async function openComposer(place: string) {
  const onPicked = jest.fn()
  let pick: ReturnType<typeof usePicking>['pick'] = async () => {}
  function Composer() {
    pick = usePicking(place, onPicked).pick
    return null
  }
  await render(<Composer />)
  return { pick, picked: () => onPicked.mock.calls.flat(2).map(({ uri }) => uri) }
}

test('a photo during which Android has ended the app comes once, and only to its own draft', async () => {
  const { pick } = await openComposer('ann/12')
  await act(async () => void pick(() => new Promise(() => {})))
  ImagePicker.getInterruptedAsync = async (since) =>
    since > Date.now() ? { canceled: true } : { canceled: false, assets: [photo] }
  expect((await openComposer('ann/13')).picked()).toEqual([])
  expect((await openComposer('ann/12')).picked()).toEqual([photo.uri])
  expect((await openComposer('ann/12')).picked()).toEqual([])
})

test.each([
  ['can be fetched', { canceled: false, assets: [photo] }, 0],
  ['comes without its size', { canceled: false, assets: [photo, { ...photo, fileSize: undefined }] }, 1],
  ['is nowhere to be found', new Error('There is no room'), 1],
])('a photo that %s', async (_, outcome, alerts) => {
  alert.mockClear()
  const { pick } = await openComposer('ann/12')
  await act(() =>
    pick(async () => {
      if (outcome instanceof Error) throw outcome
      return outcome
    }),
  )
  expect(alert).toHaveBeenCalledTimes(alerts)
})
