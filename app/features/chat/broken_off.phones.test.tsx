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
