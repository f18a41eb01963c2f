import { fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { PlatformModal } from '@/platform/windows/modal'
import { SuggestedUpdateModal } from './suggested_update_modal'

test('the notice of a new version comes above an open sheet', async () => {
  const refusal = jest.spyOn(console, 'error').mockImplementation(() => {})
  const skip = jest.fn()
  const app = (isOffered: boolean) => (
    <>
      <PlatformModal visible>
        <Text>Half a message</Text>
      </PlatformModal>
      <SuggestedUpdateModal visible={isOffered} showInAppStore={() => {}} skipThisVersion={skip} />
    </>
  )
  await render(app(false))
  await screen.rerender(app(true))
  await fireEvent.press(screen.getByText('Skip this version'))
  expect(skip).toHaveBeenCalled()
  await screen.rerender(app(false))
  expect(screen.getByText('Half a message')).toBeTruthy()
  expect(refusal).not.toHaveBeenCalled()
})
