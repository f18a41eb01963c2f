import { parseSimpleMarkdown } from './simple_markdown'

test.each([
  ['', ''],
  ['**Hi** see https://a.example/x_y_z.', 'bold(Hi)text( see )link(https://a.example/x_y_z)text(.)'],
  ['__a__ *b* _c_', 'bold(a)text( )italic(b)text( )italic(c)'],
  ['first_middle_last', 'text(first)italic(middle)text(last)'],
  ['**open', 'text(**open)'],
  ['**a*', 'italic(*a)'],
  ['***a***', 'bold(*a)text(*)'],
  ['*a\nb*', 'text(*a\nb*)'],
  ['**at http://a.example now**', 'bold(at http://a.example now)'],
  ['(http://a.example)?!', 'text(()link(http://a.example))text(?!)'],
  ['HTTP://a.example', 'text(HTTP://a.example)'],
  ['http://...', 'link(http://.)text(..)'],
])('%j', (text, expected) => {
  expect(
    parseSimpleMarkdown(text)
      .map(({ type, content }) => `${type}(${content})`)
      .join(''),
  ).toBe(expected)
})
