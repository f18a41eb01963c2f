import { act, render, screen } from '@testing-library/react-native'
import { ThankYouSheet } from './thank_you_modal'

jest.mock('../service/history_hooks', () => ({ useDonorBehind: () => undefined }))

test('the thanks for a gift stay through a glance at the notices', async () => {
  const gift = { selectedDonationFrequency: 'oneTime' } as never
  await render(<ThankYouSheet gift={gift} onDone={() => {}} />)
  expect(screen.getByText('Thank You!')).toBeTruthy()
  await act(testPhone.cover)
  expect(screen.getByText('Thank You!')).toBeTruthy()
})
