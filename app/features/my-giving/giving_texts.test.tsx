import type { Resource } from '@/core-services/requests/json_api'
import { gatherDonationData, paymentMethodText, paymentSourceText } from './history/donation_texts'
import { buildPledgesData, pledgeInfo } from './pledges/pledge_info'
import { recurringDonationInfo } from './recurring/recurring_donation_info'

function record(type: string, attributes: object, related: Record<string, string> = {}): Resource {
  const relationships = Object.entries(related).map(([name, type]) => [name, { data: { type, id: '1' } }])
  return { type, id: '1', attributes, relationships: Object.fromEntries(relationships) } as Resource
}

test.each([
  [{ payment_method: 'card', payment_last4: '4242', payment_expiration: '12/27' }, ' ∙∙ 4242 Exp. 12/27'],
  [{ payment_method: 'card' }, ' ∙∙ Card '],
  [{ payment_method: 'ach', payment_brand: 'Lakeside', payment_last4: null }, 'Lakeside ∙∙ '],
  [{ payment_method: 'stock' }, ''],
])('a gift paid by %j', (attributes, text) => expect(paymentMethodText({ attributes })).toBe(text))

test('a gift is of somebody else when the service names another person, however people write their names', () => {
  const gift = {
    data: record('Donation', {}, { person: 'Person' }),
    included: [record('Person', { first_name: 'Ann' })],
  }
  expect(['1', '2'].map((ownId) => gatherDonationData(gift, ownId).info.givenByOther)).toEqual([false, true])
})

test('a source reads as far as it is known', () => {
  const sources = [{ attributes: { name: 'family trust', humanized_payment_source_type: null } }, undefined]
  expect(sources.map(paymentSourceText)).toEqual(['Family Trust', ''])
})

test('a recurring gift warns only when it has no method at all', () => {
  const info = (related: Record<string, string>) =>
    recurringDonationInfo(record('RecurringDonation', {}, related), { designations: [], funds: [], paymentMethods: [] })
  expect(info({})).toMatchObject({ amountText: '$0.00', paymentMethod: undefined, next: '' })
  expect(info({ payment_method: 'PaymentMethod' }).paymentMethod?.data?.attributes.method_type).toBe('card')
})

describe('a pledge', () => {
  const donors = { donor: record('Person', { first_name: 'Ann' }), jointGiver: record('Person', { first_name: 'Ben' }) }
  const pledgeOf = (attributes: object) => record('Pledge', attributes, { pledge_campaign: 'PledgeCampaign' })
  const infoOf = (pledge: object, campaign: object = {}) =>
    buildPledgesData([pledgeOf(pledge)], [record('PledgeCampaign', campaign)]).map((row) => pledgeInfo(donors, row))[0]

  test.each([
    [25_000, 100_000, 25, true],
    [10_000, 100_000, 10, false],
    [130_000, 100_000, 130, true],
    [0, 0, 0, false],
    [500, 0, 50_000, false],
  ])('with %d of %d cents', (joint_donated_total_cents, joint_amount_cents, fillPercent, graphPercentLeft) => {
    expect(infoOf({ joint_donated_total_cents, joint_amount_cents })).toMatchObject({
      fillPercent,
      graphPercentLeft,
      pledgeSplit: undefined,
    })
  })

  test.each([
    [{ starts_at: '2020-03-04T12:00:00Z', ends_at: '2021-05-06T12:00:00Z' }, 'concluded 5/6/2021'],
    [{ starts_at: '2020-03-04T12:00:00Z', ends_at: '2099-05-06T12:00:00Z' }, '3/4/2020 - 5/6/2099'],
    [{ starts_at: '2020-03-04T12:00:00Z', ends_at: null }, '3/4/2020'],
  ])('in the period %j', (campaign, periodText) => expect(infoOf({}, campaign)?.periodText).toBe(periodText))

  test('tells the goal only where the church shows it', () => {
    const goal = { goal_cents: 500_000, received_total_cents: 100_050, received_of_goal_percent: '20%' }
    expect(infoOf({}, goal)?.goalText).toBeUndefined()
    expect(infoOf({}, { ...goal, show_goal_in_kirkway_app: true })?.goalText).toBe('$1,000.50 of $5,000 raised (20%)')
  })

  test('is left out without its campaign', () => expect(buildPledgesData([pledgeOf({})], [])).toEqual([]))
})
