// Builders and readers for what people find under My Giving, beside their gifts of money.
import { type Attributes, refer, type StoredRecord, timeOf } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'

/**
 * Asking for the store alone lets request handlers pass their `ask` or `view` where the builders
 * pass a whole world.
 */
type Stored = Pick<World, 'store'>

/** What Giving keeps of a person: their choices, and with whom they give. */
export const givingProfile = ({ store }: Stored, { id, church }: StoredRecord): StoredRecord =>
  store.find('GivingProfile', id) ??
  store.add({
    type: 'GivingProfile',
    id,
    church,
    attributes: { sends_receipts: 'always', giving_preferred_email_address: null },
  })

/**
 * Even this lookup can add a record, since `givingProfile` creates the profile when there is none
 * yet.
 */
export const jointGiverOf = (world: Stored, person: StoredRecord): StoredRecord | undefined =>
  world.store.related(givingProfile(world, person), 'joint_giver')[0]

/**
 * Writes the link on both profiles, so that each finds the other from their own side. A partner
 * set before on either profile is replaced.
 */
export function giveJointly(world: Stored, one: StoredRecord, other: StoredRecord): void {
  givingProfile(world, one).relationships['joint_giver'] = refer(other)
  givingProfile(world, other).relationships['joint_giver'] = refer(one)
}

/** Of two from the same moment, the one that was added later. */
export const newestFirst = (records: StoredRecord[], attribute = 'created_at'): StoredRecord[] =>
  records.toReversed().sort((a, b) => timeOf(b, attribute) - timeOf(a, attribute))

/** With those of the joint giver. */
export function donationsOf(world: Stored, person: StoredRecord): StoredRecord[] {
  // Without a joint giver the empty array vanishes in `flat()`, leaving the person alone.
  const givers = [person, jointGiverOf(world, person) ?? []].flat()
  // Sorting comes after both lists are joined, so the gifts of the two mix by date.
  return newestFirst(givers.flatMap((giver) => world.store.owned('Donation', 'person', giver)))
}

export const statementsOf = ({ store }: Stored, person: StoredRecord): StoredRecord[] =>
  newestFirst(store.owned('Statement', 'person', person), 'ends_on')

type ToFund = Attributes & { fund: StoredRecord }

/**
 * `fund` is taken out because it becomes a relationship, while the rest are attributes that
 * override the defaults. The default day is today's in UTC.
 */
export function addInKindDonation(world: World, person: StoredRecord, { fund, ...given }: ToFund): StoredRecord {
  const received_on = world.clock.now().toISOString().slice(0, 10)
  return world.store.add({
    type: 'InKindDonation',
    church: person.church,
    attributes: { description: 'Groceries', received_on, valuation_cents: null, valuation_currency: 'USD', ...given },
    relationships: { person: refer(person), fund: refer(fund) },
  })
}

/**
 * Rounds to whole percents: 1,825,050 of 5,000,000 is 36.501 and gives "37%". `whole` must not be
 * 0, or the text would hold no usable number.
 */
const percent = (part: number, whole: number) => `${Math.round((part / whole) * 100)}%`

/**
 * Amounts are in cents. Left out, the person's own part is 100,000 and the other two are 0.
 */
interface NewPledge {
  /** The campaign's, as are the next three. */
  name: string
  fund: StoredRecord
  starts_at: string
  ends_at: string
  showsGoal?: boolean
  /** The person's own part, that of the joint giver, and what both have given. */
  cents?: number
  jointGiverCents?: number
  donatedCents?: number
}

/** With a campaign of its own. */
export function addPledge(world: World, person: StoredRecord, pledge: NewPledge): StoredRecord {
  // `given` keeps what isn't named here, the name and the two dates, and goes onto the campaign.
  const { fund, showsGoal = false, cents = 100_000, jointGiverCents = 0, donatedCents = 0, ...given } = pledge
  // The same for each campaign made here, whatever the pledge's own amounts are.
  const [goal_cents, received_total_cents] = [5_000_000, 1_825_050]
  const campaign = world.store.add({
    type: 'PledgeCampaign',
    church: person.church,
    attributes: {
      ...given,
      goal_cents,
      received_total_cents,
      received_of_goal_percent: percent(received_total_cents, goal_cents),
      show_goal_in_kirkway_app: showsGoal,
    },
    relationships: { fund: refer(fund) },
  })
  // The partner is linked only if they have a part in the pledge; being joint givers isn't enough.
  const jointGiver = jointGiverCents ? jointGiverOf(world, person) : undefined
  // With parts of 60,000 and 40,000 and 25,000 given, the joint amount is 100,000 and the progress
  // "25%". `created_at` is the campaign's start, so the list of pledges is ordered by it.
  return world.store.add({
    type: 'Pledge',
    church: person.church,
    attributes: {
      created_at: given.starts_at,
      amount_cents: cents,
      joint_giver_amount_cents: jointGiverCents,
      joint_amount_cents: cents + jointGiverCents,
      joint_donated_total_cents: donatedCents,
      joint_progress_percent: percent(donatedCents, cents + jointGiverCents),
    },
    relationships: {
      person: refer(person),
      joint_giver: jointGiver ? refer(jointGiver) : null,
      pledge_campaign: refer(campaign),
      fund: refer(fund),
    },
  })
}

/**
 * The period covers the calendar year with both of its end days, and `statementFile` picks the
 * gifts by these dates.
 */
export const addStatement = ({ store }: World, person: StoredRecord, year: number): StoredRecord =>
  store.add({
    type: 'Statement',
    church: person.church,
    attributes: { name: `${year} Giving Statement`, starts_on: `${year}-01-01`, ends_on: `${year}-12-31` },
    relationships: { person: refer(person) },
  })
