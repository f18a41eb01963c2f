import { fireEvent, render, screen } from '@testing-library/react-native'
import { GroupRow } from '../conversations/filters/filter_rows'
import { GroupsRecipientRow } from '../new-conversation/recipients/recipient_rows'
import { Avatar, AvatarGroup } from './avatars/avatar'
import { Button } from './buttons/button'
import { ChildNotice } from './child_notice'
import { glyphOutline } from './glyphs'
import { Image } from './image'

test.each([
  ['general.downChevron', true],
  ['services.play.anything', true],
  ['general.down-chevron', false],
  ['general.constructor', false],
  ['constructor.name', false],
  ['general', false],
])('"%s" names a glyph: %s', (name, exists) => {
  expect(glyphOutline(name) !== undefined).toBe(exists)
})

test('a loading button takes no press', async () => {
  const onPress = jest.fn()
  await render(<Button title="Send" loading onPress={onPress} />)
  await fireEvent.press(screen.getByRole('button', { busy: true }))
  expect(onPress).not.toHaveBeenCalled()
})

test.each([true, false])('the opened notice of children names them: %s', async (showMembers) => {
  await render(
    <ChildNotice childMembers={[{ type: 'Member', id: 1, name: 'Cleo', child: true }]} showMembers={showMembers} />,
  )
  expect(screen.queryByText('Cleo')).toBeNull()
  await fireEvent.press(screen.getByText('1 member under age 13'))
  expect(screen.queryAllByText('Cleo')).toHaveLength(Number(showMembers))
})

test('a picture that fails stops loading, and an avatar falls back to its icon', async () => {
  const source = { uri: 'https://church.test/gone.jpg' }
  await render(<Image source={source} alt="Soup" testID="picture" />)
  expect(screen.getByRole('img', { name: 'Soup', busy: true })).toBeTruthy()
  await fireEvent(screen.getByTestId('picture', { includeHiddenElements: true }), 'error')
  expect(screen.getByRole('img', { name: 'Soup', busy: false })).toBeTruthy()

  const pictures = () => screen.container.queryAll(({ type }) => type === 'Image')
  const glyphs = () => screen.container.queryAll(({ type }) => type === 'RNSVGPath')
  for (const avatar of [<Avatar sourceUri={source.uri} />, <AvatarGroup sourceUris={['1.jpg', '2.jpg', '3.jpg']} />]) {
    await render(avatar)
    expect(glyphs()).toEqual([])
    for (const picture of pictures()) await fireEvent(picture, 'error')
    expect(pictures()).toEqual([])
    expect(glyphs()).not.toEqual([])
  }
})

test('a row that a list hands on shows no picture of the one before', async () => {
  const picture = () => screen.container.queryAll(({ type }) => type === 'Image')[0]
  const groupWith = (thumbnail: string) => ({ id: '7', name: 'Alpha', headerImage: { thumbnail } }) as never
  for (const rowWith of [
    (uri: string) => <Avatar sourceUri={uri} />,
    (uri: string) => <AvatarGroup sourceUris={[uri]} />,
    (uri: string) => <GroupsRecipientRow group={groupWith(uri)} onPress={() => {}} />,
    (uri: string) => <GroupRow group={groupWith(uri)} />,
  ]) {
    await render(rowWith('ann.jpg'))
    const before = picture()
    await screen.rerender(rowWith('ben.jpg'))
    expect(picture()).not.toBe(before)
  }
})
