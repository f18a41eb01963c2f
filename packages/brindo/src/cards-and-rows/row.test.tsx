import { fireEvent, render, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import { themeLight } from '../theme/tokens'
import { Row } from './row'

const titleStyle = () => StyleSheet.flatten(screen.getByText('Choir').props.style)

test('a row with a press handler is a button with its title in the brand colour', async () => {
  const open = jest.fn()
  await render(<Row title="Choir" onPress={open} accessibilityLabel="Choir, 12 members" />)
  expect(titleStyle()).toMatchObject({ color: themeLight.brand, fontWeight: '600' })
  await fireEvent.press(screen.getByRole('button', { name: 'Choir, 12 members' }))
  expect(open).toHaveBeenCalledTimes(1)

  await screen.rerender(<Row title="Choir" onPress={open} titleStyle={{ color: 'red' }} />)
  expect(titleStyle()?.color).toBe('red')
  await screen.rerender(<Row title="Choir" onPress={open} menuItem />)
  expect(titleStyle()).toMatchObject({ color: themeLight.text2, fontWeight: '400' })
  await screen.rerender(<Row title="Choir" />)
  expect(titleStyle()?.color).toBe(themeLight.text2)
  expect(screen.queryByRole('button')).toBeNull()
})

test('the picture stands before the avatar', async () => {
  await render(<Row image="https://people.test/choir.png" avatar="file:///jane.png" />)
  const pictures = screen.container.queryAll(({ type }) => type === 'ViewManagerAdapter_ExpoImage')
  expect(pictures.map(({ props }) => props.source[0].uri)).toEqual([
    'https://people.test/choir.png',
    'file:///jane.png',
  ])
})
