import { render, screen } from '@testing-library/react-native'
import { type Tokens, themeDark, themeLight, useTheme } from 'brindo'
import ThemeContext from 'brindo/theme-context'
import darkAnimation from '@/assets/loader/dark.json'
import lightAnimation from '@/assets/loader/light.json'
import { LottieLoader } from './lottie_loader'

function ThemedLoader({ tokens, timed }: { tokens: Tokens; timed?: boolean }) {
  const theme = useTheme()
  return (
    <ThemeContext value={{ ...theme, ...tokens }}>
      <LottieLoader timed={timed} />
    </ThemeContext>
  )
}

const player = () => screen.container.queryAll(({ type }) => type === 'LottieView')[0]?.props
const colorOf = (layer: string) =>
  player()?.colorFilters.find(({ keypath }: { keypath: string }) => keypath === layer)?.color

test('wears shades of the church colour, or the usual ones if that is no colour', async () => {
  await render(<ThemedLoader tokens={{ ...themeDark, brand: '#804040' }} />)
  expect(player()).toMatchObject({ source: darkAnimation, loop: true, speed: 1 })
  expect(['blue', 'teal', 'purple', 'red', 'green', 'yellow'].map(colorOf)).toEqual([
    ...['#663333', '#663333'],
    ...['#804040', '#804040'],
    ...['#9a4d4d', '#9a4d4d'],
  ])

  await screen.rerender(<ThemedLoader timed tokens={{ ...themeLight, brand: 'the colour of the sea' }} />)
  expect(player()).toMatchObject({ source: lightAnimation, loop: false, speed: 0.14 })
  expect(colorOf('red')).toBe('#279b8f')
})

test('both animations have a layer for each colour, and a cycle of 48 frames', () => {
  for (const { layers, ip, op } of [darkAnimation, lightAnimation]) {
    expect(layers.map(({ nm }) => nm).sort()).toEqual(['blue', 'green', 'purple', 'red', 'teal', 'yellow'])
    expect([ip, op]).toEqual([0, 48])
  }
})
