import { fireEvent, render, screen } from '@testing-library/react-native'
import { View } from 'react-native'
import { InnerActionsContext, useInnerAction, useInnerActions } from './inner_actions'

function Part({ label, act }: { label: string; act: () => void }) {
  useInnerAction(label, act)
  return null
}

function Message({ hasFailed, retry }: { hasFailed: boolean; retry: () => void }) {
  const { offer, innerActions, actOn } = useInnerActions()
  return (
    <View testID="message" accessibilityActions={innerActions} onAccessibilityAction={actOn}>
      <InnerActionsContext value={offer}>
        <Part label="Open plan.pdf" act={() => {}} />
        {hasFailed && <Part label="Try again" act={retry} />}
      </InnerActionsContext>
    </View>
  )
}

test('a message does what is pressed inside it, as long as that is there', async () => {
  const retry = jest.fn()
  const { rerender } = await render(<Message hasFailed retry={retry} />)
  const message = screen.getByTestId('message')
  const labels = () => message.props['accessibilityActions'].map(({ label }: { label: string }) => label)
  expect(labels()).toEqual(['Open plan.pdf', 'Try again'])
  const actionName = message.props['accessibilityActions'][1].name
  await fireEvent(message, 'accessibilityAction', { nativeEvent: { actionName } })
  expect(retry).toHaveBeenCalledTimes(1)
  await rerender(<Message hasFailed={false} retry={retry} />)
  expect(labels()).toEqual(['Open plan.pdf'])
})
