import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Dimensions, StyleSheet } from 'react-native'
import { themeLight } from '../theme/tokens'
import { Input, type InputProps, Select } from './forms'

const setFontScale = (fontScale: number) =>
  act(() => Dimensions.set({ window: { ...Dimensions.get('window'), fontScale } }))

afterEach(() => setFontScale(1))

test.each<[InputProps, object]>([
  [{ primary: true }, { height: 66, borderRadius: 33, textAlign: 'center' }],
  [{ secondary: true }, { height: 44, borderRadius: 5, textAlign: 'left' }],
  [
    { primary: true, secondary: true },
    { height: 44, borderRadius: 5, textAlign: 'left' },
  ],
  [{ style: { color: 'red', padding: 1 } }, { color: 'red', padding: 1, fontSize: 16 }],
  [
    { style: { color: 'red', padding: 1 }, disabled: true },
    { color: themeLight.text4, padding: 1 },
  ],
])('with large texts the field %j looks like %j', async (props, look) => {
  await setFontScale(1.5)
  await render(<Input {...props} testID="field" />)
  expect(StyleSheet.flatten(screen.getByTestId('field').props.style)).toMatchObject(look)
})

test('a disabled field takes no text unless the caller says so', async () => {
  const type = jest.fn()
  await render(<Input disabled value="Jane" onChangeText={type} />)
  await fireEvent.changeText(screen.getByDisplayValue('Jane'), 'Joan')
  expect(type).not.toHaveBeenCalled()

  await screen.rerender(<Input disabled editable value="Jane" onChangeText={type} />)
  await fireEvent.changeText(screen.getByDisplayValue('Jane'), 'Joan')
  expect(type).toHaveBeenCalledWith('Joan')
})

test('a select opens its picker, says its choice, and does neither when disabled', async () => {
  const open = jest.fn()
  await render(<Select label="Fund" title="General" onPress={open} />)
  const select = screen.getByRole('button', { name: 'Fund', value: { text: 'General' } })
  const partsOfSelect = select.children.length
  await fireEvent.press(select)
  expect(open).toHaveBeenCalledTimes(1)

  await screen.rerender(<Select label="Fund" title="General" onPress={open} disabled />)
  await fireEvent.press(screen.getByRole('button', { disabled: true }))
  expect(open).toHaveBeenCalledTimes(1)
  // The chevron is gone.
  expect(screen.getByRole('button').children).toHaveLength(partsOfSelect - 1)
})
