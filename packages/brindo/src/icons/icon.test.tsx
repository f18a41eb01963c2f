import FontAwesome from '@expo/vector-icons/FontAwesome'
import { render, screen } from '@testing-library/react-native'
import { fontFallbackGlyphs, generalGlyphs } from 'glyph-sets'
import { Icon, type IconProps } from './icon'

async function draw(props: IconProps) {
  await render(<Icon testID="icon" {...props} />)
  const { height, width } = screen.getByTestId('icon').props
  return { outline: screen.getByTestId('icon').queryAll(({ type }) => type === 'RNSVGPath')[0]?.props.d, height, width }
}

test.each([
  'general.right-chevron',
  'general#right-chevron',
  'general#rightChevron',
  'general#right-chevron#left-chevron',
])('%s is the chevron', async (name) => {
  expect((await draw({ name })).outline).toBe(generalGlyphs.rightChevron)
})

test.each<IconProps>([
  { name: 'down-chevron' },
  { name: 'nowhere#check' },
  { name: 'general.outlined.info-circle' },
  { name: 'kirkway#constructor' },
  { name: 'constructor#name' },
  { name: 'toString', type: 'Material' },
])('$name is unknown and shows a warning triangle', async (props) => {
  await render(<Icon {...props} />)
  const triangle = String.fromCodePoint(Number(FontAwesome.glyphMap['exclamation-triangle']))
  expect(await screen.findByText(triangle, { includeHiddenElements: true })).toBeTruthy()
})

test('no name draws nothing', async () => {
  await render(<Icon name="" />)
  expect(screen.toJSON()).toBeNull()
})

test.each<[Omit<IconProps, 'name'>, number, number]>([
  [{}, 12, 12],
  [{ size: 0, style: [{ fontSize: 20 }] }, 20, 20],
  [{ size: 16, height: 10 }, 10, 16],
])('%j is %d high and %d wide', async (props, height, width) => {
  expect(await draw({ name: 'general#check', ...props })).toMatchObject({ height, width })
})

test('an icon that only the paid font has is drawn from our own outlines', async () => {
  expect((await draw({ name: 'hand-wave', type: 'FontAwesome6Pro' })).outline).toBe(fontFallbackGlyphs['hand-wave'])
})
