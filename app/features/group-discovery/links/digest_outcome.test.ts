import { ResponseError } from '@/core-services/requests/response_error'
import { outcomeOfFailure, outcomeOfReply } from './digest_outcome'

const records = [{ id: '7', attributes: { name: 'Alpha' } }, { attributes: { email_address: 'ann@example.com' } }]

test.each([
  [{ data: [...records, { type: 'SubscribeToken' }] }, 'You are now unsubscribed', '7'],
  [{ data: records }, 'Unexpected Error', undefined],
  ['', 'Unexpected Error', undefined],
])('the reply %j', (reply, title, groupId) => {
  const outcome = outcomeOfReply(reply)
  expect([outcome.title, outcome.groupId]).toEqual([title, groupId])
})

test.each([
  ['{"errors":[{"detail":"Token seems to be malformed"}]}', 'something wrong with this link'],
  ['{"errors":[{"detail":"constructor"}]}', 'Something went wrong while updating'],
  ['{"errors":[]}', 'An unexpected error occurred'],
  ['<html>', 'An unexpected error occurred'],
])('the refusal %s', async (body, message) => {
  expect((await outcomeOfFailure(new ResponseError(new Response(body, { status: 422 })))).message).toContain(message)
})
