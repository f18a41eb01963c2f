import { sessionGeneration } from '@/core-services/app-state/session_control'
import { carryOut, type LookUp } from '@/core-services/query-cache/writes'
import { unlessGone } from '@/core-services/requests/request_errors'
import {
  addBlockout,
  addHouseholdBlockout,
  allOf,
  type BlockoutDateIds,
  type NewBlockout,
  processDeleteBlockout,
} from '../services_api'
import { isSharedWith, newDateWith } from './blockout_reads'

const me = 'me'

/** What the tries with the same values have come to, by person. */
interface Tries {
  session: number
  attributes: NewBlockout
  /** The person's own date that a try has made. */
  findMine: LookUp<BlockoutDateIds>
  done: Set<string>
  unanswered: Map<string, LookUp<unknown>[]>
}

/** Belongs to a form. */
export interface Creation {
  tries?: Tries | undefined
}

/** For a form that is opened again: who sends the same there means the same blockout. */
let unfinished: Tries | undefined

async function createFor(personId: string, tries: Tries, patience?: AbortSignal) {
  const { attributes, findMine, done, unanswered } = tries
  if (done.has(personId)) return
  const lookUps = unanswered.get(personId) ?? []
  unanswered.set(personId, lookUps)
  const create = () => (personId === me ? addBlockout(attributes) : addHouseholdBlockout(personId, attributes))
  const find = async () => {
    const mine = await findMine()
    return mine && (personId === me || (await isSharedWith(personId, mine))) ? mine : undefined
  }
  const write = { send: async (_: unknown, made: unknown) => made ?? create(), ifLost: () => find }
  await carryOut(write, undefined, lookUps, patience)
  done.add(personId)
}

async function takeBack({ findMine, done, unanswered }: Tries): Promise<void> {
  const mine = (done.has(me) || unanswered.get(me)?.length) && (await findMine())
  if (mine) await processDeleteBlockout('all', true, mine).catch(unlessGone)
}

export interface BlockoutsGiven {
  attributes: NewBlockout
  memberIds: string[]
  timeZone: string
}

/**
 * For the person and members of their household, each by a request of its own. A further try makes only what is
 * missing. One with other values first takes back what was made.
 */
export async function createBlockouts(
  { attributes, memberIds, timeZone }: BlockoutsGiven,
  held: Creation,
  patience?: AbortSignal,
) {
  const session = sessionGeneration()
  const areOfSame = (tries: Tries) => JSON.stringify(tries.attributes) === JSON.stringify(attributes)
  if (held.tries && !areOfSame(held.tries)) {
    await takeBack(held.tries)
    held.tries = undefined
  }
  // What was done may have been deleted since, so it is looked up.
  if (unfinished?.session === session && areOfSame(unfinished)) held.tries ??= { ...unfinished, done: new Set() }
  held.tries ??= {
    session,
    attributes,
    findMine: await newDateWith(attributes, timeZone),
    done: new Set(),
    unanswered: new Map(),
  }
  const { tries } = held
  unfinished = tries
  await allOf(
    [me, ...memberIds].map((personId) => createFor(personId, tries, patience)),
    'This blockout was added for some of your household, but not for all. Please try again.',
  )
  // Whoever has stopped waiting doesn't know of it.
  if (!patience?.aborted) unfinished = undefined
}
