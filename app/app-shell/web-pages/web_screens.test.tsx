import { NavigationContainer } from '@react-navigation/native'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { SessionContextProvider } from '@/core-services/session/session_context'
import type { InterceptingWebViewProps, PageHandle } from './intercepting_web_view'
import { WebScreens } from './web_screens'

const mockPage = { goBack: jest.fn(), reload: jest.fn() } as Partial<PageHandle> as PageHandle
let mockView: InterceptingWebViewProps
jest.mock('./intercepting_web_view', () => ({
  InterceptingWebView(props: InterceptingWebViewProps) {
    Object.assign(props.ref ?? {}, { current: mockPage })
    mockView = props
    return null
  },
}))

test('a form that is sent after a step back within its page goes out once', async () => {
  const site = 'https://grace.kirkway.localhost'
  // The way back waits for one.
  jest.spyOn(globalThis, 'requestAnimationFrame').mockImplementation((draw) => {
    draw(0)
    return 0
  })
  await render(
    <NavigationContainer>
      <SessionContextProvider>
        <WebScreens url={`${site}/serve`} onDismiss={() => {}} onUrlChange={() => {}} />
      </SessionContextProvider>
    </NavigationContainer>,
  )
  await act(() => mockView.onNavigationStateChange?.({ url: `${site}/serve#dates`, title: '', canGoBack: true }))
  await fireEvent.press(screen.getByLabelText(/back/i))
  expect(mockPage.goBack).toHaveBeenCalled()
  // Such a step begins no page.
  await act(() => mockView.onMessage?.({ type: 'formSent' }))
  await act(() => mockView.onMessage?.({ type: 'begun', url: `${site}/thanks` }))
  expect(mockPage.reload).not.toHaveBeenCalled()
})
