import { carryOut, type LookUp } from '@/core-services/query-cache/writes'
import { addBlockout, addHouseholdBlockout, allOf, type NewBlockout, processDeleteBlockout } from '../services_api'
import { findBlockoutDate, findSharedBlockoutDate } from './blockout_reads'

/** What the tries with the same values have come to, by person. */
interface Tries {
  attributes: NewBlockout
  done: Set<string>
  unanswered: Map<string, LookUp<unknown>[]>
}

const me = 'me'

/**
 * Creates a blockout for the person and members of their household, each by a request of its own. A further try makes
 * only what is missing. One with other values first takes back what was made.
 */
export function blockoutCreation(timeZone: string) {
  let tries: Tries | undefined

  async function createFor(personId: string, { attributes, done, unanswered }: Tries): Promise<void> {
    if (done.has(personId)) return
    const lookUps = unanswered.get(personId) ?? []
    unanswered.set(personId, lookUps)
    const create = () => (personId === me ? addBlockout(attributes) : addHouseholdBlockout(personId, attributes))
    const find = () =>
      personId === me ? findBlockoutDate(attributes, timeZone) : findSharedBlockoutDate(personId, attributes, timeZone)
    await carryOut<void, unknown>(
      { name: personId, send: async (_, made) => made ?? create(), ifLost: () => find },
      undefined,
      lookUps,
    )
    done.add(personId)
  }

  async function takeBack({ attributes, done, unanswered }: Tries): Promise<void> {
    const mine = (done.has(me) || unanswered.get(me)?.length) && (await findBlockoutDate(attributes, timeZone))
    if (mine) await processDeleteBlockout('all', true, mine)
  }

  return async ({ attributes, memberIds }: { attributes: NewBlockout; memberIds: string[] }): Promise<void> => {
    if (tries && JSON.stringify(tries.attributes) !== JSON.stringify(attributes)) {
      await takeBack(tries)
      tries = undefined
    }
    tries ??= { attributes, done: new Set(), unanswered: new Map() }
    const current = tries
    await allOf([me, ...memberIds].map((personId) => createFor(personId, current)))
  }
}
