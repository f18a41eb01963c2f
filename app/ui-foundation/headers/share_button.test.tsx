import { fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { ShareButton } from './share_button'

jest.mock('@/platform/device/share', () => ({ share: () => Promise.reject(new Error('No target')) }))

test('a share is counted, and a failed one bothers nobody', async () => {
  await render(<ShareButton title="Walk" message="" url="https://grace.test/events/42" />)
  await fireEvent.press(screen.getByLabelText('Share'))
  const events = () =>
    globalThis.kirkwayTest?.serviceCalls
      .filter(({ service }) => service === 'usage analytics')
      .map(({ details }) => details)
  await waitFor(() => expect(events()).toHaveLength(2))
  expect(events()).toEqual([
    ['share', { method: 'Share Button Component', content_type: 'Content' }],
    ['kwa_error', { location: 'Share button error', error_data: 'No target' }],
  ])
})
