import { DeviceEventEmitter, type GestureResponderEvent } from 'react-native'
import { appIsLocked } from '../device/app_lock'
import { keepsSecondTaps } from '../gestures/second_taps'
import { Alert } from './alert'

const titles = () => testPhone.alerts.map(({ title }) => title)
const clock = jest.spyOn(performance, 'now')
/** By now everybody has read it, unless they tap twice. */
function answer(after = 600) {
  clock.mockReturnValue(performance.now() + after)
  testPhone.alerts.pop()?.buttons[0]?.onPress?.()
}

afterEach(() => {
  while (testPhone.alerts.length > 0) answer()
})

test('each alert is seen and answered: one at a time, and none while the app is put away', async () => {
  const heard: string[] = []

  await testPhone.lock()
  Alert.alert('Oops!', 'Not sent', [{ text: 'OK', onPress: () => heard.push('Oops!') }])
  Alert.alert('Discard changes?', '', [{ text: 'OK', onPress: () => heard.push('Discard') }])
  expect(titles()).toEqual([])
  await testPhone.unlock()
  expect(titles()).toEqual(['Oops!'])
  await testPhone.lock()
  await testPhone.unlock()
  expect(titles()).toEqual(['Oops!'])
  answer()
  expect(titles()).toEqual(['Discard changes?'])
  answer()
  expect(heard).toEqual(['Oops!', 'Discard'])
  expect(titles()).toEqual([])
})

test('the second tap on what asks for a confirmation gives none', () => {
  const remove = jest.fn()
  Alert.alert('Delete blockout?', '', [{ text: 'Delete', onPress: remove }])
  answer(250)
  expect(remove).not.toHaveBeenCalled()
  expect(titles()).toEqual(['Delete blockout?'])
  answer()
  expect(remove).toHaveBeenCalledTimes(1)
  expect(titles()).toEqual([])

  // Nor does the second tap on the answer meet what lies below.
  const nativeEvent = { pageX: 200, pageY: 400 }
  const isTapKept = () => keepsSecondTaps.onStartShouldSetResponderCapture({ nativeEvent } as GestureResponderEvent)
  expect(isTapKept()).toBe(true)
  clock.mockReturnValue(performance.now() + 400)
  expect(isTapKept()).toBe(false)
})

test.each([
  [200, 0],
  [300, 1],
])('two presses on an alert that has just come, %i ms apart, give %i answers', (pause, answers) => {
  const accept = jest.fn()
  Alert.alert('Accept plan requests?', '', [{ text: 'Accept', onPress: accept }])
  answer(pause)
  answer(pause)
  expect(accept).toHaveBeenCalledTimes(answers)
})

test('nobody reads or answers an alert above the lock', async () => {
  await testPhone.lock()
  Alert.alert('Your gift was not sent')
  // The lock may hear of the return after all others.
  const lock = DeviceEventEmitter.addListener('appStateDidChange', () => appIsLocked.set(true))
  await testPhone.unlock()
  Alert.alert('Oops!')
  expect(titles()).toEqual([])
  appIsLocked.set(false)
  expect(titles()).toEqual(['Your gift was not sent'])
  lock.remove()
})

test('what waits behind the lock goes with whoever logs out there, and counts as closed', () => {
  const heard: string[] = []
  appIsLocked.set(true)
  Alert.alert('Your gift was not sent', '', [{ text: 'OK', onPress: () => heard.push('read') }])
  Alert.alert('Leave Alpha?', '', [
    { text: 'Leave', onPress: () => heard.push('left') },
    { text: 'Cancel', style: 'cancel', onPress: () => heard.push('stayed') },
  ])
  Alert.alert('Another church', '', [{ text: 'To the browser', style: 'cancel', onPress: () => heard.push('went') }], {
    onDismiss: () => heard.push('heard no answer'),
  })
  Alert.dropLocked()
  appIsLocked.set(false)
  expect(titles()).toEqual([])
  expect(heard).toEqual(['read', 'stayed', 'heard no answer'])
  Alert.alert('Welcome')
  expect(titles()).toEqual(['Welcome'])
})

test('what the app tells of a logout, just before it, is read by whoever had put the phone away', async () => {
  await testPhone.lock()
  Alert.alert('Please log in again')
  Alert.dropLocked()
  await testPhone.unlock()
  expect(titles()).toEqual(['Please log in again'])
})
