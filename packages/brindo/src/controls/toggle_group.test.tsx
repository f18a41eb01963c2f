import { fireEvent, render, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import { themeLight } from '../theme/tokens'
import { ToggleGroup } from './toggle_group'

const labelColor = (text: string) => StyleSheet.flatten(screen.getByText(text).props.style)?.color

test('the selected option alone has the look of a button', async () => {
  const decline = jest.fn()
  const options = [
    { text: 'Accept', selected: true },
    { text: 'Decline', onPress: decline },
  ]
  await render(<ToggleGroup buttonType="minor secondary" options={options} />)
  expect([labelColor('Accept'), labelColor('Decline')]).toEqual([themeLight.brand, themeLight.text3])
  expect(screen.getByRole('radio', { checked: true })).toHaveTextContent('Accept')
  await fireEvent.press(screen.getByRole('radio', { checked: false }))
  expect(decline).toHaveBeenCalledTimes(1)
})

test('without options it asks for yes or no', async () => {
  await render(<ToggleGroup />)
  expect(screen.getAllByRole('radio').map((radio) => radio.props.accessibilityState.checked)).toEqual([true, false])
  expect(screen.getByText('yes')).toBeTruthy()
})
