import { fireEvent, render, screen } from '@testing-library/react-native'
import { platformMargin } from 'brindo'
import { PixelRatio, Platform, StyleSheet } from 'react-native'
import { HtmlFastImage } from './html_fast_image'

const styleOf = (view?: { props: Record<string, unknown> } | null) => StyleSheet.flatten(view?.props['style'] as object)

/** Android reduces a picture to its view, and tells that size (CustomDownsampleStrategy.kt of expo-image). */
async function load(width: number, height: number) {
  const [picture] = screen.container.queryAll(({ type }) => type === 'ViewManagerAdapter_ExpoImage')
  const room = styleOf(picture?.parent) as { width: number; height: number }
  const fits = Platform.OS === 'ios' ? 1 : Math.min(room.width / width, room.height / height) * PixelRatio.get()
  const source = { width: Math.round(width * Math.min(1, fits)), height: Math.round(height * Math.min(1, fits)) }
  if (picture) await fireEvent(picture, 'load', { nativeEvent: { source } })
}

test.each([
  { width: 100, height: 50, drawn: 100 },
  { width: 600, height: 600, drawn: 600 },
  { width: 4000, height: 2000, drawn: 750 - 2 * platformMargin },
  { width: 1080, height: 12000, drawn: 750 - 2 * platformMargin },
])('a picture of $width × $height is $drawn wide in a text', async ({ width, height, drawn }) => {
  await render(<HtmlFastImage source="https://grace.example/a.png" label="Hikers" />)
  await load(width, height)
  const box = styleOf(screen.getByLabelText('Hikers'))
  expect(box).toMatchObject({ width: drawn, aspectRatio: expect.closeTo(width / height, 2) })
})
