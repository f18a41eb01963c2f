import { DeviceEventEmitter } from 'react-native'
import { Alert } from './alert'

type Shown = { title: string; buttons: { onPress(): void }[] }

test('each alert is seen and answered: one at a time, and none while the app is put away', () => {
  const onScreen = () => (globalThis as unknown as { alertsOnScreen: Shown[] }).alertsOnScreen
  const setState = (app_state: string) => DeviceEventEmitter.emit('appStateDidChange', { app_state })
  const answer = () => onScreen().pop()?.buttons[0]?.onPress()
  const heard: string[] = []

  setState('background')
  Alert.alert('Oops!', 'Not sent', [{ text: 'OK', onPress: () => heard.push('Oops!') }])
  Alert.alert('Discard changes?', '', [{ text: 'OK', onPress: () => heard.push('Discard') }])
  expect(onScreen()).toEqual([])
  setState('active')
  expect(onScreen().map(({ title }) => title)).toEqual(['Oops!'])
  setState('background')
  setState('active')
  expect(onScreen().map(({ title }) => title)).toEqual(['Oops!'])
  answer()
  expect(onScreen().map(({ title }) => title)).toEqual(['Discard changes?'])
  answer()
  expect(heard).toEqual(['Oops!', 'Discard'])
  expect(onScreen()).toEqual([])
})
