import type { Document, Resource } from '@/core-services/requests/json_api'
import { endIn } from './unconfirmed_gift'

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

test.each<[string, ReturnType<typeof endIn>, Parameters<typeof endIn>[1], Document<Resource[]>]>([
  ['new', 'arrived', once, donation()],
  ['new, and not paid', 'failed', once, donation({ failed_at: '2027-01-03T16:00:05Z' })],
  ['there already', undefined, once, donation({ id: '2' })],
  ['of nobody knows when', undefined, { ...once, earlier: undefined }, donation()],
  ['of another amount', undefined, once, donation({ cents: 3000 })],
  ['of whom they give with', undefined, once, donation({ person: 'ben' })],
  ['of a recurring one', undefined, once, donation({ recurring: { type: 'RecurringDonation', id: '5' } })],
  ['recurring', 'arrived', monthly, recurring()],
  ['recurring already', undefined, monthly, recurring({ id: '2' })],
])('a listed gift that is %s says of the lost one: %p', (_name, end, tried, list) => {
  expect(endIn(list, tried, 'ann')).toBe(end)
})
