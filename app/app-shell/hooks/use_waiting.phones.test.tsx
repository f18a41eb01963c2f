import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { Modal } from '@/ui-foundation/modal/modal'
import { useWaiting } from './use_waiting'

test('nothing is sent of a sheet that was closed, though an iPhone still slides it away', async () => {
  const photo = Promise.withResolvers<string>()
  const sent: string[] = []
  function Form() {
    const { waitFor } = useWaiting()
    const update = () =>
      waitFor(
        () => photo.promise,
        (id) => sent.push(id),
      )
    return <Text onPress={() => void update()}>Update</Text>
  }
  await render(
    <Modal visible>
      <Form />
    </Modal>,
  )
  await fireEvent.press(screen.getByText('Update'))
  await act(() => testPhone.leaveTopWindow())
  await act(() => photo.resolve('7'))
  expect(sent).toEqual([])
})
