import { type GestureResponderEvent, Linking, Share } from 'react-native'
import { share } from '../device/share'
import { openURL } from '../navigation/links'
import { pickDocument } from '../pickers/document_picker'
import { Alert } from '../windows/alert'
import { keepsSecondTaps } from './second_taps'

const mockNoFile = { canceled: true, assets: null }
jest.mock('expo-document-picker', () => ({ getDocumentAsync: async () => mockNoFile }))
jest.spyOn(Share, 'share').mockReturnValue(new Promise(() => {}))
jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined)
const clock = jest.spyOn(performance, 'now')

test.each<[what: string, open: () => unknown]>([
  ['a question', () => Alert.alert('Delete blockout?')],
  ['the share sheet', () => share({ message: 'Come along!' })],
  ['the files', pickDocument],
  ['another app', () => openURL('tel:+15550100')],
])('a second tap on what opens %s opens it no second time', async (_what, open) => {
  const opened = jest.fn(open)
  const nativeEvent = { pageX: 200, pageY: 400 }
  const tap = () =>
    keepsSecondTaps.onStartShouldSetResponderCapture({ nativeEvent } as GestureResponderEvent) || opened()
  const begin = performance.now() + 10_000
  for (const time of [0, 250]) {
    clock.mockReturnValue(begin + time)
    tap()
  }
  expect(opened).toHaveBeenCalledTimes(1)
})
