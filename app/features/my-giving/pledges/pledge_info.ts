import { date } from 'datetime-fmt'
import type { Resource } from '@/core-services/requests/json_api'
import { relatedId } from '@/core-services/requests/json_api'
import { DonationsManager, type Donor, type Fund, type Pledge, type PledgeCampaign } from '@/features/giving'
import { formattedCurrencyText } from '@/ui-foundation/money_text'

interface Donors {
  donor: Donor
  jointGiver: Donor | undefined
}

interface PledgeRow {
  pledge: Pledge
  campaign: PledgeCampaign
  fund: Fund | undefined
}

/** A pledge whose campaign is missing is left out. */
export function buildPledgesData(pledges: Pledge[], included: Resource[]): PledgeRow[] {
  const campaigns: PledgeCampaign[] = DonationsManager.includedOfType(included, 'PledgeCampaign')
  const funds: Fund[] = DonationsManager.includedOfType(included, 'Fund')
  return pledges.flatMap((pledge) => {
    const campaign = campaigns.find(({ id }) => id === relatedId(pledge, 'pledge_campaign'))
    return campaign ? { pledge, campaign, fund: funds.find(({ id }) => id === relatedId(pledge, 'fund')) } : []
  })
}

const money = (cents: number | null | undefined) => formattedCurrencyText(cents ?? 0, true)

const shortDate = (instant: string) => date(instant, { style: 'short', year: true })

function periodText({ attributes: { starts_at, ends_at } }: PledgeCampaign): string {
  if (ends_at && Date.now() > Date.parse(ends_at)) return `concluded ${shortDate(ends_at)}`
  return [starts_at, ends_at].flatMap((instant) => (instant ? shortDate(instant) : [])).join(' - ')
}

function goalText({ attributes: campaign }: PledgeCampaign): string | undefined {
  if (!campaign.show_goal_in_kirkway_app) return undefined
  const percent = campaign.received_of_goal_percent ?? ''
  return `${money(campaign.received_total_cents)} of ${money(campaign.goal_cents)} raised (${percent})`
}

function pledgeSplit({ donor, jointGiver }: Donors, { attributes: pledge }: Pledge): string | undefined {
  if (!jointGiver || !pledge.joint_giver_amount_cents) return undefined
  const part = ({ attributes }: Donor, cents: number | null | undefined) =>
    `${attributes.first_name ?? ''}: ${money(cents)}`
  return `(${part(donor, pledge.amount_cents)} / ${part(jointGiver, pledge.joint_giver_amount_cents)})`
}

export function pledgeInfo(donors: Donors, { pledge, campaign, fund }: PledgeRow) {
  const amountDonated = pledge.attributes.joint_donated_total_cents ?? 0
  const amountTotal = pledge.attributes.joint_amount_cents ?? 0
  return {
    pledgeTitle: `${money(amountTotal)} to ${campaign.attributes.name ?? ''}`,
    pledgeSplit: pledgeSplit(donors, pledge),
    /** Of the track. Above 100 where more was given than pledged. */
    fillPercent: Math.round((amountDonated / Math.max(amountTotal, 1)) * 100),
    graphPercent: pledge.attributes.joint_progress_percent ?? '',
    /** The fill has room for the text. */
    graphPercentLeft: amountTotal > 0 && amountDonated / amountTotal > 0.1,
    graphDonated: `${money(amountDonated)} donated`,
    graphTotal: money(amountTotal),
    fundText: fund?.attributes.name ?? '',
    periodText: periodText(campaign),
    goalText: goalText(campaign),
  }
}

export type PledgeInfo = ReturnType<typeof pledgeInfo>
