import { render, screen } from '@testing-library/react-native'
import { leftOutViews } from '@/core-services/testing/left_out_views'
import { MessageBody } from './message_body'

const answers =
  '<a class="button" href="/a">Accept <b>it</b></a>\n<a class="button dissenting-button" href="/d">Decline</a>'

test.each([
  ['alone', `<p>${answers}</p>`],
  ['in a sentence', `<p>Can you come? ${answers} or <a href="/x">write</a></p>`],
  ['at the top', `<p>Hi Ann</p>${answers}`],
  ['in a mail’s frame', `<center><table><tr><td>${answers}</td></tr></table></center>`],
  ['in bold letters', `<p>Please <strong>answer: ${answers}</strong></p>`],
])('a screen reader meets the buttons of a message that stand %s, beside each other', async (_, html) => {
  await render(<MessageBody html={html} />)
  const [accept, decline] = screen.getAllByRole('button', { name: /^(Accept it|Decline)$/ })
  expect(accept?.parent?.parent).toBe(decline?.parent?.parent)
  expect(leftOutViews(screen.container)).toEqual([])
})
