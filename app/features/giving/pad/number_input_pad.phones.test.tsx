/*
 * Makes sure that the pad's keys aren't exclusive and that two presses, with no release fired
 * between them, both reach onKey in the order in which they came.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { NumberInputPad } from './number_input_pad'

test('two thumbs type both of their digits, also where one is pressed before the other is let go', async () => {
  const typed: string[] = []
  await render(<NumberInputPad onKey={(key) => typed.push(key)} />)
  const keys = ['5', '0'].map((name) => screen.getByRole('keyboardkey', { name }))
  for (const key of keys) {
    // Of the others a phone hears one at a time.
    expect(key.props['exclusive']).toBe(false)
    await fireEvent(key, 'buttonPress', { nativeEvent: {} })
  }
  expect(typed).toEqual(['5', '0'])
})
