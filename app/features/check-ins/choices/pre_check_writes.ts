// How choices reach the service. Another phone of the family may have been faster, and an answer may have been lost.
import { useIsBeingSent, type Write } from '@/core-services/query-cache/writes'
import { relatedIds } from '@/core-services/requests/json_api'
import { statusOf, unlessGone } from '@/core-services/requests/request_errors'
import type { PreCheckGroupSummary } from '../data/pre_check_group_data'
import {
  createPreCheckGroup,
  findPreCheckGroup,
  readPreCheckGroup,
  updatePreCheckGroup,
} from '../data/pre_check_groups_api'
import type { HouseholdAtEvent } from '../data/records'
import { failureMessage } from '../parts/failure_alerts'
import {
  type Choices,
  convertPreChecksToProviderState,
  formDataOf,
  holdsChoices,
  type PreChecksState,
  type SavedPreChecks,
  takeOver,
} from './pre_checks_state'

type SavedGroup = Pick<PreCheckGroupSummary, 'preChecks' | 'arrivals'>

export const savedPreChecksOf = ({ preChecks, arrivals }: SavedGroup): SavedPreChecks => ({
  preChecks: convertPreChecksToProviderState(preChecks),
  checkedInIds: arrivals.flatMap((checkIn) => relatedIds(checkIn, 'person')),
})

const saveOnto = (group: SavedGroup & { id: string }, choices: Choices) =>
  updatePreCheckGroup(group.id, formDataOf(takeOver(choices, savedPreChecksOf(group)).chosen))

/** It begins with what the service has at that moment: the same again changes nothing more. */
export const preCheckChange = (preCheckGroupId: string): Write<Choices> => ({
  name: `change pre-check group ${preCheckGroupId}`,
  send: async (choices) => saveOnto(await readPreCheckGroup(preCheckGroupId), choices),
  ifLost: 'sendAgain',
  failure: failureMessage,
})

export interface NewPreCheck {
  preCheckGroupId: string
  /** Somebody else has made it, and chosen otherwise. */
  isOthers?: boolean
  /** What it was made with: a later try may have other choices. */
  sent: PreChecksState
}

interface ChosenForHousehold {
  chosen: PreChecksState
  checkedInById: string | undefined
}

const nameOfCreation = (eventId: string, householdId: string) =>
  `pre-check household ${householdId} for event ${eventId}`

/** Whoever has left the form meanwhile may come back before the answer. */
export const useIsBeingPreChecked = (eventId: string, householdId: string) =>
  useIsBeingSent(nameOfCreation(eventId, householdId))

export function preCheckCreation(household: HouseholdAtEvent): Write<ChosenForHousehold, NewPreCheck> {
  async function create({ chosen, checkedInById }: ChosenForHousehold): Promise<NewPreCheck> {
    const { eventId, householdId } = household
    const preChecks = formDataOf(chosen)
    const preCheckGroupId = await createPreCheckGroup({ eventId, householdId, checkedInById, preChecks })
    return { preCheckGroupId, sent: chosen }
  }

  /** Whom the others have chosen stays as it is there. */
  async function join({ chosen }: ChosenForHousehold): Promise<NewPreCheck | undefined> {
    const group = await findPreCheckGroup(household)
    if (!group) return undefined
    const { preChecks } = savedPreChecksOf(group)
    const missing = Object.fromEntries(Object.entries(chosen).filter(([personId]) => !preChecks[personId]))
    await saveOnto(group, { saved: {}, chosen: missing })
    return { preCheckGroupId: group.id, isOthers: !holdsChoices(preChecks, chosen), sent: chosen }
  }

  return {
    name: nameOfCreation(household.eventId, household.householdId),
    async send(given, made) {
      const group = made && (await readPreCheckGroup(made.preCheckGroupId).catch(unlessGone))
      if (group) {
        await saveOnto(group, { saved: made.sent, chosen: given.chosen })
        return { ...made, sent: given.chosen }
      }
      return create(given).catch(async (failure) => {
        const joined = statusOf(failure) === 409 ? await join(given) : undefined
        if (!joined) throw failure
        return joined
      })
    },
    ifLost:
      ({ chosen }) =>
      async () => {
        const group = await findPreCheckGroup(household)
        const isOurs = group && holdsChoices(savedPreChecksOf(group).preChecks, chosen)
        return isOurs ? { preCheckGroupId: group.id, sent: chosen } : undefined
      },
    success: 'Your precheck is complete!',
    failure: failureMessage,
  }
}
