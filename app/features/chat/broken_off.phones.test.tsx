import { renderHook, waitFor } from '@testing-library/react-native'
import { changeStoredValue } from '@/core-services/stored-values/use_async_storage'
import { Alert } from '@/platform/windows/alert'
import { useBrokenOffMessages } from './broken_off'

jest.mock('@/core-services/query-cache/reads', () => ({
  ...jest.requireActual('@/core-services/query-cache/reads'),
  readDocument: async () => ({ data: [] }),
}))

test.each([
  ['01JB-temp', 'A message that you wrote in the chat was not sent.'],
  ['01JB', 'A correction that you wrote in the chat was not sent.'],
])('of %s, which the phone ended the app over, the next start says what it was', async (id, text) => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => undefined)
  const record = { id, text: 'I am sick', author: { id } }
  changeStoredValue('chat_unsent_messages', () => [{ conversationId: '13', record, keptAt: 1 }])
  await renderHook(() => useBrokenOffMessages(id))
  await waitFor(() => expect(alert.mock.lastCall?.[1]).toBe(text))
})

test('of messages to two conversations one is told at each start until it is answered, then the other', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => undefined)
  alert.mockClear()
  const author = { id: 'writer of two' }
  changeStoredValue('chat_unsent_messages', () =>
    ['12', '13'].map((conversationId) => ({
      conversationId,
      record: { id: `${conversationId}-temp`, text: 'I am sick', author },
      keptAt: 1,
    })),
  )
  // The phone ends the app over the first one.
  for (const [count, answer] of [undefined, 'Later', 'Later'].entries()) {
    const { unmount } = await renderHook(() => useBrokenOffMessages(author.id))
    await waitFor(() => expect(alert).toHaveBeenCalledTimes(count + 1))
    await unmount()
    const [, , buttons = []] = alert.mock.lastCall ?? []
    buttons.find(({ text }) => text === answer)?.onPress?.()
  }
})
