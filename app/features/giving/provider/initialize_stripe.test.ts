import { payments } from '@/platform/payments/payments'
import { resetDonations } from '../donations_state'
import { initializeStripe } from './initialize_stripe'

test('the provider starts once a session: a start that fails or ends after the logout does not count', async () => {
  const initialize = jest.spyOn(payments, 'initialize').mockResolvedValue()
  const late = initializeStripe('key', 'former')
  resetDonations()
  await late

  await initializeStripe(null, 'without a key')
  initialize.mockRejectedValueOnce(new Error())
  for (const account of ['failing', 'present', 'again']) await initializeStripe('key', account)
  expect(initialize.mock.calls.map(([{ accountId }]) => accountId)).toEqual(['former', 'failing', 'present'])
})
