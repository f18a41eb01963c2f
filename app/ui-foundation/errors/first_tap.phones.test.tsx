import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { DeviceEventEmitter } from 'react-native'
import { PageError } from './page_error'

// The preset's own has none of the real one's handling of touches.
jest.mock('react-native/Libraries/Components/ScrollView/ScrollView', () =>
  jest.requireActual('react-native/Libraries/Components/ScrollView/ScrollView'),
)

type Element = NonNullable<ReturnType<typeof screen.getByText>['parent']>

/** Phones ask every view around a touch, from the outermost in, also those of the page below a sheet. */
function takerOf(touched: Element): string | undefined {
  const around: Element[] = []
  for (let element: Element | null = touched; element; element = element.parent) around.unshift(element)
  return around.find(({ props }) => props['onStartShouldSetResponderCapture']?.({ target: {} }))?.type
}

test('while somebody writes a bug report, the first tap on "Send" is a press', async () => {
  const fields = require('react-native/Libraries/Components/TextInput/TextInputState').default
  await render(<PageError error={{ response: { status: 403 } }} onRetry={() => {}} retryable={false} />)
  await fireEvent.press(screen.getByText('Send a bug report'))
  const send = await screen.findByText('Send')
  const field = {}
  fields.registerInput(field)
  fields.focusInput(field)
  await act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { screenY: 500, height: 344 } }))
  expect(takerOf(send)).toBeUndefined()
})
