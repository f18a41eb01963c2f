import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { type ReactNode, Suspense, use } from 'react'
import { Platform, Share, Text } from 'react-native'
import { ScreenStack, ScreenStackItem } from 'react-native-screens'
import { share } from '../device/share'
import { ActionSheetProvider, showActionSheetWithOptions } from './action_sheet'
import { CoverWindow } from './cover_window'
import { afterSheets, PlatformModal, WindowScreen } from './modal'
import { SystemBarsScreen } from './system_bars_look'

const faults = jest.spyOn(console, 'error')
afterEach(() => expect(faults).not.toHaveBeenCalled())

/** Until it has slid away. */
const isOpen = (text: string) => screen.queryByText(text, { includeHiddenElements: true }) !== null

function App({ open, cover }: { open: string[]; cover?: string }) {
  const window = (name: string, above?: ReactNode) => (
    <PlatformModal visible={open.includes(name)} animationType="slide">
      <Text>{name}</Text>
      {above}
    </PlatformModal>
  )
  return (
    <ActionSheetProvider>
      <SystemBarsScreen>
        <Text>App</Text>
        {window('Form', window('Choices'))}
        {window('Thanks')}
        {cover && (
          <CoverWindow>
            <Text>{cover}</Text>
          </CoverWindow>
        )}
      </SystemBarsScreen>
    </ActionSheetProvider>
  )
}

test('of two windows, one above the other, the upper one goes first, also when it never came', async () => {
  await render(<App open={['Form']} />)
  await screen.rerender(<App open={['Form', 'Choices']} />)
  await screen.rerender(<App open={[]} />)
  await waitFor(() => expect([isOpen('Form'), isOpen('Choices')]).toEqual([false, false]))
})

test('what takes the screens away doesn’t wait long for a window that stays, such as a loader', async () => {
  await render(<App open={['Form']} />)
  await waitFor(() => expect(isOpen('Form')).toBe(true))
  const takeAway = jest.fn()
  afterSheets(takeAway)
  await waitFor(() => expect(takeAway).toHaveBeenCalled(), { timeout: 2000 })
  await screen.rerender(<App open={[]} />)
  await waitFor(() => expect(isOpen('Form')).toBe(false))
})

test('a share sheet that never tells of its end holds nothing up once the app is touched again', async () => {
  jest.spyOn(Share, 'share').mockReturnValue(new Promise(() => {}))
  await render(<App open={[]} />)
  await act(async () => void share({ message: 'Come along!' }))
  await fireEvent(screen.getByText('App'), 'touchStart')
  await screen.rerender(<App open={['Form']} />)
  await waitFor(() => expect(isOpen('Form')).toBe(true))
})

test('whoever touches the app’s lock hasn’t closed the phone’s window below it, and gets out all the same', async () => {
  if (Platform.OS !== 'ios') return
  await render(<App open={[]} cover="Locked" />)
  let close = () => {}
  jest
    .spyOn(Share, 'share')
    .mockReturnValue(
      new Promise((resolve) => (close = () => resolve({ action: 'sharedAction', activityType: undefined }))),
    )
  await act(async () => void share({ message: 'Come along!' }))
  await fireEvent(screen.getByText('Locked'), 'touchStart', { stopPropagation() {} })
  const logOut = jest.fn()
  afterSheets(logOut)
  expect(logOut).not.toHaveBeenCalled()
  await waitFor(() => expect(logOut).toHaveBeenCalled())
  await screen.rerender(<App open={['Form']} />)
  expect(isOpen('Form')).toBe(false)
  close()
  await waitFor(() => expect(isOpen('Form')).toBe(true))
})

test('whoever logs out at the app’s lock leaves no sheet behind that lay below an iPhone’s choices', async () => {
  await render(<App open={['Form']} />)
  await waitFor(() => expect(isOpen('Form')).toBe(true))
  await act(async () => showActionSheetWithOptions({ options: ['Call'] }, () => {}))
  await screen.rerender(<App open={[]} cover="Locked" />)
  const logOut = jest.fn()
  await act(async () => afterSheets(logOut))
  await waitFor(() => expect(logOut).toHaveBeenCalled())
  await screen.unmount()
  expect(testPhone.choices).toEqual([])
})

test.each([400, 1000])('a window comes when the one that stood there has slid away, in %s ms', async (time) => {
  testPhone.slideFor(time)
  await render(<App open={['Form']} />)
  await waitFor(() => expect(isOpen('Form')).toBe(true))
  await screen.rerender(<App open={['Thanks']} />)
  await waitFor(() => expect([isOpen('Form'), isOpen('Thanks')]).toEqual([false, true]))
})

test('a sheet that was left before its content could be drawn holds up no other one', async () => {
  const answer = new Promise<string>(() => {})
  const Answer = () => <Text>{use(answer)}</Text>
  const Page = ({ open }: { open: string }) => (
    <>
      {open === 'Answer' && (
        <Suspense fallback={<Text>Loading</Text>}>
          <PlatformModal animationType="slide">
            <Answer />
          </PlatformModal>
        </Suspense>
      )}
      <PlatformModal visible={open === 'Form'} animationType="slide">
        <Text>Form</Text>
      </PlatformModal>
    </>
  )
  await render(<Page open="Answer" />)
  await waitFor(() => expect(isOpen('Loading')).toBe(true))
  await screen.rerender(<Page open="Form" />)
  await waitFor(() => expect(isOpen('Form')).toBe(true), { timeout: 3000 })
})

test('a sheet that the chat has swept away, as something was being saved in it, is there again after the chat', async () => {
  testPhone.slideFor(200)
  const isPulled = jest.fn()
  const Page = ({ hasChat = false }) => (
    <>
      <PlatformModal animationType="slide" onRequestClose={isPulled}>
        <Text>Form</Text>
      </PlatformModal>
      <ScreenStack>
        {hasChat && (
          <ScreenStackItem screenId="Chat" stackPresentation="modal" activityState={2}>
            <WindowScreen>
              <Text>Chat</Text>
            </WindowScreen>
          </ScreenStackItem>
        )}
      </ScreenStack>
    </>
  )
  await render(<Page />)
  await waitFor(() => expect(isOpen('Form')).toBe(true))
  if (Platform.OS === 'ios') faults.mockImplementationOnce(() => {})
  await screen.rerender(<Page hasChat />)
  await act(() => new Promise((resolve) => setTimeout(resolve, 500)))
  expect(faults.mock.calls.splice(0)).toHaveLength(Platform.OS === 'ios' ? 1 : 0)
  await screen.rerender(<Page />)
  const pull = () => {
    testPhone.leaveTopWindow()
    expect(isPulled).toHaveBeenCalled()
  }
  await waitFor(pull, { timeout: 3000 })
})
