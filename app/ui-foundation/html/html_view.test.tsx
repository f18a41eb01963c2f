import { fireEvent, render, screen } from '@testing-library/react-native'
import { colors, useTheme } from 'brindo'
import ThemeContext, { type Tokens, themeDark, themeLight } from 'brindo/theme-context'
import { StyleSheet } from 'react-native'
import { fillVisitPort } from '@/core-services/app-state/visit_port'
import { HtmlView, type HtmlViewProps } from './html_view'

function Themed({ tokens = themeLight, ...props }: HtmlViewProps & { tokens?: Tokens }) {
  const theme = useTheme()
  return (
    <ThemeContext value={{ ...theme, ...tokens }}>
      <HtmlView {...props} />
    </ThemeContext>
  )
}

const styleOf = (text: string) => StyleSheet.flatten(screen.getByText(text).props['style'])

test('follows the theme, and survives a church colour that is none', async () => {
  const html = '<p>Text with <a href="/x">a link</a></p>'
  await render(<Themed html={html} tokens={{ ...themeLight, brand: '#aa0000' }} />)
  expect(styleOf('a link')).toMatchObject({ color: '#aa0000', textDecorationLine: 'none' })
  expect(styleOf('Text with ')).toMatchObject({ color: '#3d3d3d', fontSize: 16, lineHeight: 20 })

  await screen.rerender(<Themed html={html} tokens={{ ...themeDark, brand: 'sea' }} />)
  expect(styleOf('a link').color).toBe(colors.turquoise)
  expect(styleOf('Text with ').color).toBe('#e0e0e0')
})

test('curls the quotes of the text, but not those of code and attributes', async () => {
  await render(<Themed html={`<p title="a">"It's"</p><pre>"it's"</pre><img alt="Ann's dog">`} />)
  expect(screen.getByText('“It’s”')).toBeOnTheScreen()
  expect(screen.getByText(`"it's"`)).toBeOnTheScreen()
  expect(screen.getByLabelText("Ann's dog")).toBeOnTheScreen()
})

test.each([
  '<center><p>x</p></center>',
  '<p>a <font color="red">x</font> b</p>',
  '<p><o:p>x</o:p></p>',
  '<constructor>x</constructor>',
])('%s keeps its text', async (html) => {
  await render(<Themed html={html} />)
  expect(screen.getByText('x')).toBeOnTheScreen()
})

test('what browsers don’t show stays out', async () => {
  await render(<Themed html="<noscript>a</noscript><template>b</template><style>p {}</style><p>x</p>" />)
  expect(screen.getAllByText(/./)).toHaveLength(1)
})

test.each([
  ['<p style="font-size: 32px">x</p>', 40],
  ['<p><span style="color: red; font-size:24pt;">x</span></p>', 40],
  ['<p style="font-size: 32px; line-height: 36px">x</p>', 36],
  ['<p style="font-size: 12px">x</p>', 20],
])('%s has lines of %d', async (html, height) => {
  await render(<Themed html={html} />)
  expect(styleOf('x').lineHeight).toBe(height)
})

const gapBelow = (text: string) => {
  let gap = 0
  for (let view: typeof screen.container | null = screen.getByText(text); view; view = view.parent) {
    gap += Number(StyleSheet.flatten(view.props['style'])?.marginBottom ?? 0)
  }
  return gap
}

test.each([
  ['<div>x</div>', 20],
  ['<div style="text-align: center"><p>x</p></div>', 20],
  ['<div><ul><li>x</li></ul></div>', 40],
  ['<blockquote><p>first</p><p>x</p> </blockquote>', 16],
])('%s has a gap of %d below', async (html, gap) => {
  await render(<Themed html={html} />)
  expect(gapBelow('x')).toBe(gap)
})

test.each([
  { target: '_self', openLinksInApp: false, road: 'app' },
  { target: '_blank', openLinksInApp: false, road: 'browser' },
  { target: '_blank', openLinksInApp: true, road: 'app' },
])('a link to $target opens in the $road', async ({ target, openLinksInApp, road }) => {
  const visited: unknown[][] = []
  fillVisitPort({
    proposeVisit: (...visit) => visited.push(['app', ...visit]),
    openURL: (address) => visited.push(['browser', address]),
  })
  const html = `<p><a href="../groups/7" target="${target}">Hikers</a></p>`
  await render(<Themed html={html} baseUrl="https://grace.example/a/b" openLinksInApp={openLinksInApp} />)
  await fireEvent.press(screen.getByText('Hikers'))
  const address = 'https://grace.example/groups/7'
  expect(visited).toEqual([road === 'app' ? ['app', address, { actionType: 'push' }] : ['browser', address]])
})
