import type { Document, Resource } from '@/core-services/requests/json_api'
import { isListed } from './unconfirmed_gift'

const general = { type: 'Fund', id: '1', attributes: { name: 'General' } }
const toFund = { fund: { data: general } }
const once = { isOnce: true, amount: '$25.00', fundName: 'General', earlier: ['2'] }
const monthly = { ...once, isOnce: false }

interface Given {
  id?: string
  cents?: number
  person?: string
  failed_at?: string
  recurring?: { type: string; id: string }
}

function listWith(type: string, { id = '3', cents = 2500, person = 'ann', failed_at, recurring }: Given = {}) {
  const share = { type, id: '4', attributes: { amount_cents: cents }, relationships: toFund }
  const relationships = {
    designations: { data: [share] },
    person: { data: { type: 'Person', id: person } },
    recurring_donation: { data: recurring ?? null },
  }
  const data = [{ type: 'Donation', id, attributes: { failed_at }, relationships }]
  return { data, included: [share, general] } as Document<Resource[]>
}
const donation = (given?: Given) => listWith('Designation', given)
const recurring = (given?: Given) => listWith('RecurringDonationDesignation', given)

test.each<[string, boolean, Parameters<typeof isListed>[0], Document<Resource[]>]>([
  ['new', true, once, donation()],
  ['there already', false, once, donation({ id: '2' })],
  ['of nobody knows when', false, { ...once, earlier: undefined }, donation()],
  ['failed', false, once, donation({ failed_at: '2027-01-03T16:00:05Z' })],
  ['of another amount', false, once, donation({ cents: 3000 })],
  ['of whom they give with', false, once, donation({ person: 'ben' })],
  ['of a recurring one', false, once, donation({ recurring: { type: 'RecurringDonation', id: '5' } })],
  ['recurring', true, monthly, recurring()],
  ['recurring already', false, monthly, recurring({ id: '2' })],
])('a gift that is %s has arrived: %p', (_name, hasArrived, tried, list) => {
  expect(isListed(tried, list, 'ann')).toBe(hasArrived)
})
