import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { useState } from 'react'
import { Text, TextInput } from 'react-native'
import { appEvents, SCREEN_VISITED_EVENT } from '@/core-services/app-state/app_events'
import { closeSheetsThen } from '@/core-services/app-state/close_sheets'
import { Alert } from '@/platform/windows/alert'
import { CoverWindow } from '@/platform/windows/cover_window'
import { openWindows } from '@/platform/windows/window_order'
import { Modal, type ModalProps } from './modal'
import { useUnsavedChanges } from './unsaved_changes'

const platformModal = () => screen.container.queryAll(({ type }) => type === 'Modal')[0]
const isOpen = () => screen.queryByText('Content') !== null
const draw = (props: ModalProps) => (
  <Modal {...props}>
    <Modal.Header title="Note" headerRight={<Modal.HeaderDoneButton disabled>Save</Modal.HeaderDoneButton>} />
    <Text>Content</Text>
  </Modal>
)
// A sheet that goes with its test needs a moment.
afterEach(() => openWindows.set([]))

const askedToClose = () => act(() => platformModal()?.props.onRequestClose())

test('a sheet that the system closes tells its owner once in order, and stays closed until it is wanted anew', async () => {
  const calls: string[] = []
  const handlers = {
    onClose: () => calls.push('onClose'),
    onRequestClose: () => calls.push('onRequestClose'),
    onDismiss: () => calls.push('onDismiss'),
  }
  await render(draw({ visible: true, transparent: true, ...handlers }))
  expect(platformModal()?.props.transparent).toBeUndefined()

  await askedToClose()
  expect(calls).toEqual(['onClose', 'onRequestClose', 'onDismiss'])
  await screen.rerender(draw({ visible: true, ...handlers }))
  expect(isOpen()).toBe(false)
  await screen.rerender(draw({ visible: false, ...handlers }))
  await screen.rerender(draw({ visible: true, ...handlers }))
  await waitFor(() => expect(isOpen()).toBe(true))
})

test('the late notice that a sheet has gone leaves the one open that has come since', async () => {
  const onClose = jest.fn()
  await render(draw({ visible: true, onClose }))
  await screen.rerender(draw({ visible: false, onClose }))
  await screen.rerender(draw({ visible: true, onClose }))
  await waitFor(() => expect(isOpen()).toBe(true))
  await act(() => platformModal()?.props.onDismiss())
  expect(onClose).not.toHaveBeenCalled()
  expect(isOpen()).toBe(true)
})

test('a phone that is busy for a second takes no screen away below its sheet', async () => {
  await render(draw({ visible: true }))
  const isLeft = jest.fn(() => openWindows.get().length > 0)
  closeSheetsThen(isLeft)
  const end = performance.now() + 1100
  while (performance.now() < end);
  await waitFor(() => expect(isLeft).toHaveReturnedWith(false))
  expect(isLeft).toHaveBeenCalledTimes(1)
})

test('an owner that wants to be asked first decides whether the sheet goes', async () => {
  const onClose = jest.fn()
  const beforeClose = jest.fn()
  await render(draw({ visible: true, onClose, beforeClose }))
  await askedToClose()
  await fireEvent.press(screen.getByText('Cancel'))
  expect(beforeClose).toHaveBeenCalledTimes(2)
  expect(onClose).not.toHaveBeenCalled()
  expect(isOpen()).toBe(true)

  await act(() => beforeClose.mock.calls[0]?.[0]())
  expect(onClose).toHaveBeenCalledTimes(1)
  expect(isOpen()).toBe(false)
})

test('a pull downwards asks before it closes the very sheet in which something was typed', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation()
  const closed: string[] = []
  function Name() {
    useUnsavedChanges('Mia', { saved: '' })
    return null
  }
  await render(
    <Modal visible onClose={() => closed.push('form')}>
      <Name />
      <Modal visible onClose={() => closed.push('picker')} />
    </Modal>,
  )
  const [form, picker] = screen.container.queryAll(({ type }) => type === 'Modal')
  await act(() => picker?.props.onRequestClose())
  expect(alert).not.toHaveBeenCalled()
  await act(() => form?.props.onRequestClose())
  expect(alert).toHaveBeenCalledWith('Discard changes?', expect.any(String), expect.any(Array))
  expect(closed).toEqual(['picker'])
})

test('what an iPhone corrects only when the field is left goes out with the correction', async () => {
  const sent: string[] = []
  function Note() {
    const [text, setText] = useState('See you at teh')
    return (
      <>
        <TextInput value={text} onChangeText={setText} />
        <Modal.HeaderDoneButton onPress={() => sent.push(text)}>Send</Modal.HeaderDoneButton>
      </>
    )
  }
  await render(<Note />)
  const field = screen.getByDisplayValue('See you at teh')
  const blur = () => setTimeout(() => fireEvent.changeText(field, 'See you at the'), 30)
  const focused = jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue({ blur } as never)
  await fireEvent.press(screen.getByText('Send'))
  await waitFor(() => expect(sent).toEqual(['See you at the']))

  // The first tap has left the field.
  await fireEvent.press(screen.getByText('Send'))
  focused.mockReturnValue(null as never)
  await fireEvent.press(screen.getByText('Send'))
  await waitFor(() => expect(sent).toHaveLength(2))
  await new Promise((resolve) => setTimeout(resolve, 150))
  expect(sent).toHaveLength(2)
  focused.mockRestore()
})

test('a screen that a link opens closes the sheets above it, save those that ask first', async () => {
  const onClose = jest.fn()
  const followLink = () =>
    act(async () => {
      appEvents.emit(SCREEN_VISITED_EVENT)
      await new Promise((resolve) => setTimeout(resolve, 5))
    })
  await render(draw({ visible: true, onClose, beforeClose: () => {} }))
  await followLink()
  expect(isOpen()).toBe(true)
  await screen.rerender(draw({ visible: true, onClose }))
  await followLink()
  expect(onClose).toHaveBeenCalledTimes(1)
  expect(isOpen()).toBe(false)
})

test('no sheet comes up above a cover, and one that was open stays below it', async () => {
  const withCover = (isCovered: boolean, visible: boolean) => (
    <>
      {draw({ visible })}
      {isCovered && <CoverWindow>{null}</CoverWindow>}
    </>
  )
  await render(withCover(true, false))
  await screen.rerender(withCover(true, true))
  expect(isOpen()).toBe(false)
  await screen.rerender(withCover(false, true))
  expect(isOpen()).toBe(true)
  await screen.rerender(withCover(true, true))
  expect(isOpen()).toBe(true)
})
