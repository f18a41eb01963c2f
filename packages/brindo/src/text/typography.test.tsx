import { render, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import { TextLink } from '../controls/buttons'
import { themeLight } from '../theme/theme_context'
import { Heading, smartenQuotes, Text } from './typography'

test('texts get curly quotes, dashes and an ellipsis, also inside nested elements', async () => {
  await render(
    <Text>
      {'"Hi" -- ok...'} <TextLink>{"it's"}</TextLink>
    </Text>,
  )
  expect(screen.getByText(/^“Hi” — ok…/)).toBeTruthy()
  expect(screen.getByText('it’s')).toBeTruthy()
})

test.each([
  ['"a"', '“a”'],
  ['a -- b', 'a — b'],
  ['a...', 'a…'],
  ['a. . .', 'a…'],
  ['``a', '“a'],
  ['it&#8217;s', 'it’s'],
  ['Check-in at 9.30', 'Check-in at 9.30'],
])('each kind of punctuation is found by itself: %s', (text, smart) => {
  expect(smartenQuotes(text)).toBe(smart)
})

test('the number 0 is shown, nested or not', async () => {
  await render(
    <Text>
      {0}
      <Text>{0}</Text>
    </Text>,
  )
  expect(screen.toJSON()).toMatchObject({ children: ['0', { children: ['0'] }] })
})

test('smartening leaves tags and code alone, and values that are no text', () => {
  expect(smartenQuotes('<a title="x">"Hi"</a> <code>"x" -- y</code>')).toBe(
    '<a title="x">“Hi”</a> <code>"x" -- y</code>',
  )
  expect(smartenQuotes(0)).toBe(0)
  expect(smartenQuotes(undefined)).toBeUndefined()
})

test('later styles win over earlier ones', async () => {
  await render(
    <>
      <Text secondary footnote>
        footnote
      </Text>
      <Heading level={2} settings>
        settings
      </Heading>
      <Heading level={5} style={{ color: 'red' }}>
        none
      </Heading>
    </>,
  )
  const style = (text: string) => StyleSheet.flatten(screen.getByText(text).props.style)
  expect(style('footnote')).toMatchObject({ fontSize: 13, lineHeight: 16, color: themeLight.text3 })
  expect(style('settings')).toMatchObject({ fontSize: 13, fontWeight: '400', textTransform: 'uppercase' })
  expect(style('none')).toEqual({ fontFamily: 'System', color: 'red' })
})
