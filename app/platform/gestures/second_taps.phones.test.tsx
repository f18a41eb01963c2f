import { type GestureResponderEvent, Linking, Share } from 'react-native'
import { share } from '../device/share'
import { openURL } from '../navigation/links'
import { pickDocument } from '../pickers/document_picker'
import { Alert } from '../windows/alert'
import { keepsSecondTaps, pageChanged } from './second_taps'

const mockNoFile = { canceled: true, assets: null }
jest.mock('expo-document-picker', () => ({ getDocumentAsync: async () => mockNoFile }))
jest.spyOn(Share, 'share').mockReturnValue(new Promise(() => {}))
jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined)
const clock = jest.spyOn(performance, 'now')

const isKept = (place: { pageX: number; pageY: number }) =>
  keepsSecondTaps.onStartShouldSetResponderCapture({ nativeEvent: place } as GestureResponderEvent)

test.each<[what: string, open: () => unknown]>([
  ['a question', () => Alert.alert('Delete blockout?')],
  ['the share sheet', () => share({ message: 'Come along!' })],
  ['the files', pickDocument],
  ['another app', () => openURL('tel:+15550100')],
])('a second tap on what opens %s opens it no second time', async (_what, open) => {
  const opened = jest.fn(open)
  const begin = performance.now() + 10_000
  for (const time of [0, 250]) {
    clock.mockReturnValue(begin + time)
    if (!isKept({ pageX: 200, pageY: 400 })) opened()
  }
  expect(opened).toHaveBeenCalledTimes(1)
})

test.each([
  ['the tab', { pageX: 120, pageY: 810 }],
  ['a button where a digit lies then', { pageX: 200, pageY: 640 }],
])('who goes to the number pad by %s and types 100 at once gives 100', (_what, wayThere) => {
  const [one, nought] = [
    { pageX: 100, pageY: 420 },
    { pageX: 195, pageY: 650 },
  ]
  const begin = performance.now() + 10_000
  clock.mockReturnValue(begin)
  isKept(wayThere)
  pageChanged()
  const digits = [one, nought, nought].map((place, index) => {
    clock.mockReturnValue(begin + 250 + 150 * index)
    return isKept(place)
  })
  expect(digits).toEqual([false, false, false])
})
