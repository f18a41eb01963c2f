import { fireEvent, render, screen } from '@testing-library/react-native'
import { Switch } from 'brindo'
import { Text, View } from 'react-native'
import { Key } from '@/platform/gestures/key'
import { keepsSecondTaps } from '@/platform/gestures/second_taps'
import { useArrival } from './use_arrival'

const switched = jest.fn()
const typed = jest.fn()

const Page = ({ hasSheet }: { hasSheet: boolean }) => {
  useArrival(hasSheet)
  return (
    <>
      <Switch aria-label="Mails" onValueChange={switched} />
      <Key accessibilityLabel="5" onPress={typed}>
        <Text>5</Text>
      </Key>
    </>
  )
}
const app = (hasSheet: boolean) => (
  <View testID="app" {...keepsSecondTaps}>
    <Page hasSheet={hasSheet} />
  </View>
)

test('what comes, or lay below what goes, takes no second tap at the place of the first', async () => {
  const clock = jest.spyOn(performance, 'now').mockReturnValue(0)
  await render(app(false))
  /** Whether the app keeps the tap from whatever lies there. An iPhone's sheet counts from its own top. */
  const isKept = (pageX: number, pageY: number, screenY = pageY) =>
    screen.getByTestId('app').props['onStartShouldSetResponderCapture']({
      nativeEvent: { pageX, pageY, screenX: pageX, screenY },
    })
  const change = async (hasSheet: boolean, time: number) => {
    clock.mockReturnValue(time)
    await screen.rerender(app(hasSheet))
  }
  const turnSwitch = () => fireEvent(screen.getByLabelText('Mails'), 'change', { nativeEvent: { value: false } })
  const typeDigit = () => fireEvent(screen.getByLabelText('5'), 'buttonPress', { nativeEvent: {} })

  expect([isKept(300, 700), isKept(300, 700)]).toEqual([false, false])
  await change(true, 1000)
  clock.mockReturnValue(1500)
  expect(isKept(310, 640, 695)).toBe(true)
  // A phone lets them hear it all the same.
  await turnSwitch()
  await typeDigit()
  expect(switched).not.toHaveBeenCalled()
  expect(typed).not.toHaveBeenCalled()
  // A screen reader's press comes without a touch.
  clock.mockReturnValue(2500)
  await typeDigit()
  expect(typed).toHaveBeenCalledTimes(1)
  expect(isKept(100, 200)).toBe(false)
  await change(false, 3000)
  expect(isKept(100, 200)).toBe(true)
  clock.mockReturnValue(3800)
  expect(isKept(100, 200)).toBe(false)
  await turnSwitch()
  expect(switched).toHaveBeenCalled()
})
