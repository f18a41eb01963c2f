import '@/core-services/testing/end_timers'
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Text, View } from 'react-native'
import { useRead } from '@/core-services/query-cache/reads'
import { HttpError, NetworkError } from '@/core-services/requests/request_errors'
import { endTimers } from '@/core-services/testing/end_timers'
import { Loaded } from './loaded'

afterAll(endTimers)

function Name({ read, of = 'name' }: { read: () => Promise<string>; of?: string }) {
  const { data: name } = useRead({ key: [of], function: read })
  return <Text>{name}</Text>
}

const appeared = (text: string) => screen.findByText(text)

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

test('one press brings back all parts that an outage has taken', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {})
  let isOut = true
  const reading = (text: string) => async () => {
    if (isOut) throw new NetworkError('No network', undefined)
    return text
  }
  const parts = ['Her groups', 'All groups'].map((text) => (
    <Loaded key={text} what={text}>
      <Name read={reading(text)} of={text} />
    </Loaded>
  ))
  await render(<View>{parts}</View>)
  await waitFor(() => expect(screen.getAllByText('Refresh')).toHaveLength(2))
  isOut = false
  await fireEvent.press(screen.getAllByText('Refresh')[0] as never)
  expect(await appeared('Her groups')).toBeOnTheScreen()
  expect(await appeared('All groups')).toBeOnTheScreen()
})
