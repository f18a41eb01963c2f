import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Dimensions, StyleSheet } from 'react-native'
import { themeLight } from '../theme/tokens'
import { type ButtonFlags, buttonForm } from './button_form'
import { Button, type ButtonProps } from './buttons'

const setFontScale = (fontScale: number) =>
  act(() => Dimensions.set({ window: { ...Dimensions.get('window'), fontScale } }))

beforeEach(() => setFontScale(1))

test.each([
  { fontScale: 2, maxFontSizeMultiplier: 1.5, height: 60, borderRadius: 30 },
  { fontScale: 2, maxFontSizeMultiplier: undefined, height: 80, borderRadius: 40 },
  { fontScale: 0.85, maxFontSizeMultiplier: 1.5, height: 34, borderRadius: 17 },
])('grows with the text: %j', async ({ fontScale, maxFontSizeMultiplier, height, borderRadius }) => {
  await setFontScale(fontScale)
  await render(<Button text="Give" maxFontSizeMultiplier={maxFontSizeMultiplier} />)
  const [shape] = screen.getByRole('button').children
  expect(StyleSheet.flatten(typeof shape === 'object' && shape.props.style)).toMatchObject({
    minHeight: height,
    borderRadius,
  })
})

test('a disabled button ignores presses and says that it is disabled', async () => {
  const press = jest.fn()
  const props: ButtonProps = { text: 'Give', onPress: press }
  await render(<Button {...props} disabled />)
  await fireEvent.press(screen.getByText('Give'))
  expect(press).not.toHaveBeenCalled()
  expect(screen.getByRole('button')).toBeDisabled()

  await screen.rerender(<Button {...props} />)
  await fireEvent.press(screen.getByText('Give'))
  expect(press).toHaveBeenCalledTimes(1)
  expect(screen.getByRole('button')).toBeEnabled()
})

test('the label is shown as it is, but for blanks that must not wrap', async () => {
  await render(<Button text={'"Hi" -- ok...'} preserveWhitespace />)
  expect(screen.getByText('"Hi"\u00A0--\u00A0ok...', { normalizer: (text) => text })).toBeTruthy()
})

const { tint1, tint3, tint4, tint5, tint6, brand, text3, buttonError, buttonStart, buttonEnd, surface3 } = themeLight

test.each<[string, string, string, string, number, object]>([
  ['disabled', tint4, tint4, tint1, 16, { outer: { minHeight: 40, paddingHorizontal: 32 } }],
  ['compact', buttonStart, buttonEnd, 'white', 16, { compactShape: { minHeight: 32, paddingHorizontal: 16 } }],
  ['secondary disabled', tint3, tint3, tint5, 16, { outer: { padding: 2 }, inner: { minHeight: 36 } }],
  ['secondary compact', buttonStart, buttonEnd, brand, 16, { inner: { minHeight: 28, paddingHorizontal: 16 } }],
  ['secondary destroy', buttonError, buttonError, buttonError, 16, { inner: { minHeight: 36 } }],
  ['destroy', buttonStart, buttonEnd, 'white', 16, {}],
  ['secondary minor disabled', tint3, tint3, brand, 14, { outer: { padding: 1 }, inner: { minHeight: 22 } }],
  ['secondary minor compact', 'transparent', 'transparent', text3, 14, { inner: { minHeight: 22 } }],
  ['minor compact', 'transparent', 'transparent', text3, 14, { compactShape: { minHeight: 32 } }],
  ['minor plain', 'transparent', 'transparent', 'white', 14, { outer: { minHeight: 24, paddingHorizontal: 12 } }],
  ['plain disabled', 'transparent', 'transparent', text3, 16, { outer: { paddingHorizontal: 0 } }],
  ['badge disabled', surface3, surface3, tint6, 14, { outer: { padding: 4, borderRadius: 32 } }],
])('look of %s', (words, start, end, color, fontSize, shape) => {
  const flags: ButtonFlags = Object.fromEntries(words.split(' ').map((word) => [word, true]))
  expect(buttonForm(flags, themeLight, 1)).toMatchObject({ fill: [start, end], label: { color, fontSize }, ...shape })
})
