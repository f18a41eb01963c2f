import type { Document, Resource } from '@/core-services/requests/json_api'
import type { DonationDetails } from '../rules/donation_bodies'
import { isListed } from './unconfirmed_gift'

const general = { type: 'Fund', id: '1', attributes: { name: 'General' } }
const toFund = { fund: { data: general } }
const gift = {
  selectedDonationFrequency: 'One Time (now)',
  selectedStartDate: null,
  selectedFund: general,
  totalDonation: 25,
} as unknown as DonationDetails
const monthly = { ...gift, selectedDonationFrequency: 'Monthly', selectedStartDate: '2027-02-01' }

function listWith(type: string, attributes: object, { cents = 2500, person = 'ann' } = {}): Document<Resource[]> {
  const share = { type, id: '2', attributes: { amount_cents: cents }, relationships: toFund }
  const relationships = { designations: { data: [share] }, person: { data: { type: 'Person', id: person } } }
  return { data: [{ type: 'Donation', id: '3', attributes, relationships }], included: [share, general] }
}
const donation = (received_at: string | null, given?: object, more = {}) =>
  listWith('Designation', { received_at, ...more }, given)

test.each<[string, boolean, DonationDetails, Document<Resource[]>]>([
  ['received since', true, gift, donation('2027-01-03T16:00:05Z')],
  ['pending', true, gift, donation(null)],
  ['failed', false, gift, donation(null, {}, { failed_at: '2027-01-03T16:00:05Z' })],
  ['given just before', false, gift, donation('2027-01-03T16:00:00Z')],
  ['of another amount', false, gift, donation(null, { cents: 3000 })],
  ['of whom they give with', false, gift, donation(null, { person: 'ben' })],
  ['recurring', true, monthly, listWith('RecurringDonationDesignation', { next_occurrence: '2027-02-01' })],
  [
    'recurring on other days',
    false,
    monthly,
    listWith('RecurringDonationDesignation', { next_occurrence: '2027-02-15' }),
  ],
])('a gift that is %s has arrived: %p', (_name, hasArrived, details, list) => {
  const triedAt = Date.parse('2027-01-03T16:00:05.400Z')
  expect(isListed({ details, triedAt }, list, 'ann')).toBe(hasArrived)
})
