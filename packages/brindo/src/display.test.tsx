import { fireEvent, render, screen } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import { StyleSheet, Text } from 'react-native'
import { Card, type CardProps } from './cards-and-rows/card'
import { Checkbox } from './controls/checkbox'
import { type Phone, setHost } from './host'
import { Avatar, type AvatarProps } from './pictures/avatar'
import { Image } from './pictures/image'
import { ExpandingText } from './text/expanding_text'

async function drawnPicture(element: ReactElement) {
  await render(element)
  return screen.container.queryAll(({ type }) => type === 'ViewManagerAdapter_ExpoImage')[0]
}

const placeholder = 'https://people.test/no_photo_thumbnail_man_gray.png'
const initials = 'https://avatars.kirkway.com/uploads/initials/J%2FD.png?g=120x120%23'

test.each<[AvatarProps, string | undefined]>([
  [{ image: placeholder, text: 'J/D' }, initials],
  [{ text: 'J/D' }, initials],
  [{ image: placeholder, text: 'JD', fallback: <Text>No picture</Text> }, undefined],
  [{ image: placeholder }, undefined],
  [{ image: 'file:///photos/1.png' }, 'file:///photos/1.png'],
  [{ image: 'https://people.test/1.png' }, 'https://people.test/1.png?background_color=6c6c6c&color=FFFFFF'],
  [{ image: 'https://people.test/1?g=2' }, 'https://people.test/1?g=2&background_color=6c6c6c&color=FFFFFF'],
])('the avatar of %j is %s', async (props, address) => {
  expect((await drawnPicture(<Avatar {...props} />))?.props.source[0].uri).toBe(address)
})

test('a spinner lies over a picture until it has loaded', async () => {
  const load = jest.fn()
  const picture = await drawnPicture(<Image source={{ uri: 'a.png' }} onLoad={load} />)
  const overlays = () => picture?.parent?.children.length
  expect(overlays()).toBe(2)
  if (picture) await fireEvent(picture, 'load', { nativeEvent: { source: { width: 4, height: 3 } } })
  expect(overlays()).toBe(1)
  expect(load).toHaveBeenCalledWith({ width: 4, height: 3 })
})

test.each<[Phone, CardProps, number]>([
  ['android', { width: 350 }, 196],
  ['ios', { width: 350 }, 195],
  ['ios', { width: 320 }, 179],
])('on %s the picture of a card %j is %d high', async (phone, props, height) => {
  setHost({ phone })
  const picture = await drawnPicture(<Card {...props} image="a.png" />)
  expect(StyleSheet.flatten(picture?.parent?.props.style)).toMatchObject({ width: '100%', height })
})

test('a card shows only the badges that hold something', async () => {
  await render(<Card badge={[false, { label: 'Signups available' }]} />)
  expect(screen.getAllByText(/./)).toEqual([screen.getByText('Signups available')])
})

test('a disabled checkbox ignores presses', async () => {
  const change = jest.fn()
  await render(<Checkbox disabled checked onCheckedChange={change} />)
  await fireEvent.press(screen.getByRole('checkbox'))
  expect(change).not.toHaveBeenCalled()
  expect(screen.getByRole('checkbox', { checked: true, disabled: true })).toBeTruthy()

  await screen.rerender(<Checkbox checked onCheckedChange={change} />)
  await fireEvent.press(screen.getByRole('checkbox'))
  expect(change).toHaveBeenCalledWith(false)
})

test('a text of 150 characters is shown whole, on one line', async () => {
  await render(<ExpandingText>{`${'a'.repeat(75)}\n${'b'.repeat(74)}`}</ExpandingText>)
  expect(screen.getByText(`${'a'.repeat(75)} ${'b'.repeat(74)}`).props.onPress).toBeUndefined()
})

test('a longer text opens and closes', async () => {
  const text = `${'a'.repeat(118)}  \n${'b'.repeat(30)}`
  await render(<ExpandingText>{text}</ExpandingText>)
  expect(screen.getByText(`${'a'.repeat(118)}… Read more`)).toBeTruthy()
  await fireEvent.press(screen.getByText('Read more'))
  expect(screen.getByText(`${text} Read less`, { normalizer: (shown) => shown })).toBeTruthy()
  await fireEvent.press(screen.getByText('Read less'))
  expect(screen.getByText('Read more')).toBeTruthy()
})
