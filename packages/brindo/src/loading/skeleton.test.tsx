import { fireEvent, render, screen } from '@testing-library/react-native'
import { Skeleton } from './skeleton'

const masks = () => screen.container.queryAll(({ type }) => type === 'RNCMaskedView')

test('the shapes shimmer once they have a size', async () => {
  await render(
    <Skeleton>
      <Skeleton.Rect height={20} />
    </Skeleton>,
  )
  const area = screen.container.queryAll(({ props }) => props.onLayout)[0]
  const layOut = async (width: number, height: number) =>
    area && (await fireEvent(area, 'layout', { nativeEvent: { layout: { width, height } } }))
  await layOut(320, 0)
  expect(masks()).toHaveLength(0)
  await layOut(320, 20)
  expect(masks()[0]?.props.style).toMatchObject({ width: 320, height: 20 })
})

test('the lines of a paragraph are 80 to 100 % wide', async () => {
  await render(<Skeleton.Paragraph lines={50} />)
  const widths = screen.container
    .queryAll(({ props }) => [props.style].flat(9).some((style) => /%$/.test(style?.width)))
    .map(({ props }) => Number.parseInt(Object.assign({}, ...[props.style].flat(9)).width, 10))
  expect(widths).toHaveLength(50)
  expect(Math.min(...widths)).toBeGreaterThanOrEqual(80)
  expect(Math.max(...widths)).toBeLessThanOrEqual(100)
  expect(new Set(widths).size).toBeGreaterThan(5)
})
