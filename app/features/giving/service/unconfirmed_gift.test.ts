import type { Document, Resource } from '@/core-services/requests/json_api'
import { isListed } from './unconfirmed_gift'

const general = { type: 'Fund', id: '1', attributes: { name: 'General' } }
const toFund = { fund: { data: general } }
const gift = { triedAt: Date.parse('2027-01-03T16:00:05.400Z'), isOnce: true, amount: '$25.00', fundName: 'General' }
const once = { ...gift, startDate: null }
const monthly = { ...gift, isOnce: false, startDate: '2027-02-01' }

function listWith(type: string, attributes: object, { cents = 2500, person = 'ann' } = {}): Document<Resource[]> {
  const share = { type, id: '2', attributes: { amount_cents: cents }, relationships: toFund }
  const relationships = { designations: { data: [share] }, person: { data: { type: 'Person', id: person } } }
  return { data: [{ type: 'Donation', id: '3', attributes, relationships }], included: [share, general] }
}
const donation = (received_at: string | null, given?: object, more = {}) =>
  listWith('Designation', { received_at, ...more }, given)

test.each<[string, boolean, Parameters<typeof isListed>[0], Document<Resource[]>]>([
  ['received since', true, once, donation('2027-01-03T16:00:05Z')],
  ['pending', true, once, donation(null)],
  ['failed', false, once, donation(null, {}, { failed_at: '2027-01-03T16:00:05Z' })],
  ['given just before', false, once, donation('2027-01-03T16:00:00Z')],
  ['of another amount', false, once, donation(null, { cents: 3000 })],
  ['of whom they give with', false, once, donation(null, { person: 'ben' })],
  ['recurring', true, monthly, listWith('RecurringDonationDesignation', { next_occurrence: '2027-02-01' })],
  [
    'recurring on other days',
    false,
    monthly,
    listWith('RecurringDonationDesignation', { next_occurrence: '2027-02-15' }),
  ],
])('a gift that is %s has arrived: %p', (_name, hasArrived, tried, list) => {
  expect(isListed(tried, list, 'ann')).toBe(hasArrived)
})
