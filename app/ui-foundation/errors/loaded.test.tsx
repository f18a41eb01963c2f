import '@/core-services/testing/end_timers'
import { fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { useRead } from '@/core-services/query-cache/reads'
import { HttpError, NetworkError } from '@/core-services/requests/request_errors'
import { endTimers } from '@/core-services/testing/end_timers'
import { Loaded } from './loaded'

afterAll(endTimers)

function Name({ read }: { read: () => Promise<string> }) {
  const { data: name } = useRead({ key: ['name'], function: read })
  return <Text>{name}</Text>
}

/** A read that may pass is repeated after a pause. */
const appeared = (text: string) => screen.findByText(text, {}, { timeout: 30_000 })

test('a screen loads, can’t be had, is tried again, and is there', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {})
  const read = jest.fn<Promise<string>, []>()
  const show = () =>
    render(
      <Loaded loading={<Text>Loading</Text>} refused={<Text>Ask your leader</Text>}>
        <Name read={read} />
      </Loaded>,
    )

  const refusal = Promise.withResolvers<string>()
  read.mockReturnValueOnce(refusal.promise)
  const refused = await show()
  expect(screen.getByText('Loading')).toBeOnTheScreen()
  refusal.reject(new HttpError('Refused', new Response('', { status: 403 })))
  expect(await appeared('Ask your leader')).toBeOnTheScreen()
  await refused.unmount()

  const noNetwork = new NetworkError('No network', undefined)
  read.mockRejectedValueOnce(noNetwork).mockRejectedValueOnce(noNetwork).mockResolvedValue('Ann')
  await show()
  await fireEvent.press(await appeared('Try Again'))
  expect(await appeared('Ann')).toBeOnTheScreen()
})
