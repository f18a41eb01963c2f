import { DeviceEventEmitter } from 'react-native'
import { appIsLocked } from '../device/app_lock'
import { Alert } from './alert'

type Shown = { title: string; buttons: { onPress(): void }[] }

const onScreen = () => (globalThis as unknown as { alertsOnScreen: Shown[] }).alertsOnScreen
const setState = async (app_state: string) => void DeviceEventEmitter.emit('appStateDidChange', { app_state })

test('each alert is seen and answered: one at a time, and none while the app is put away', async () => {
  const answer = () => onScreen().pop()?.buttons[0]?.onPress()
  const heard: string[] = []

  await setState('background')
  Alert.alert('Oops!', 'Not sent', [{ text: 'OK', onPress: () => heard.push('Oops!') }])
  Alert.alert('Discard changes?', '', [{ text: 'OK', onPress: () => heard.push('Discard') }])
  expect(onScreen()).toEqual([])
  await setState('active')
  expect(onScreen().map(({ title }) => title)).toEqual(['Oops!'])
  await setState('background')
  await setState('active')
  expect(onScreen().map(({ title }) => title)).toEqual(['Oops!'])
  answer()
  expect(onScreen().map(({ title }) => title)).toEqual(['Discard changes?'])
  answer()
  expect(heard).toEqual(['Oops!', 'Discard'])
  expect(onScreen()).toEqual([])
})

test('nobody reads or answers an alert above the lock', async () => {
  await setState('background')
  Alert.alert('Your gift was not sent')
  // The lock may hear of the return after all others.
  const lock = DeviceEventEmitter.addListener('appStateDidChange', () => appIsLocked.set(true))
  await setState('active')
  Alert.alert('Oops!')
  expect(onScreen()).toEqual([])
  appIsLocked.set(false)
  expect(onScreen().map(({ title }) => title)).toEqual(['Your gift was not sent'])
  lock.remove()
})
