import { areas } from '../areas/index.ts'
import type { World } from '../frame/world.ts'
import { addSampleChurches, grace } from './sample_churches.ts'
import { addAnn, addNeighbours, ann } from './sample_people.ts'

export interface Scenario {
  about: string
  /** The people whose sessions the app begins with, the current one first. */
  signedIn?: string[]
  /** The church that is looked at as a guest. */
  guestOf?: string
  /** More than the living churches, or in place of them. */
  build?: (world: World) => void
}

export function addLivingChurches(world: World): void {
  addSampleChurches(world)
  addAnn(world)
  addNeighbours(world)
  for (const area of areas) area.samples?.(world)
}

function addEmptyChurches(world: World): void {
  addSampleChurches(world)
  addAnn(world)
}

/** The starting states that tests and commands name. */
export const scenarios: Record<string, Scenario> = {
  rich: { about: 'Three living churches; nobody is signed in.' },
  'signed-in': { about: 'Ann is signed in to Grace Church.', signedIn: [ann.atGrace] },
  'two-churches': {
    about: 'Ann is signed in to Grace Church and Riverside Church.',
    signedIn: [ann.atGrace, ann.atRiverside],
  },
  guest: { about: 'Somebody looks around in Grace Church.', guestOf: grace },
  'empty-church': {
    about: 'Ann is signed in to a church that has published and planned nothing.',
    signedIn: [ann.atGrace],
    build: addEmptyChurches,
  },
}

export function scenarioNamed(name: string): Scenario {
  const scenario = Object.hasOwn(scenarios, name) ? scenarios[name] : undefined
  if (!scenario) throw new Error(`There is no scenario "${name}". There are: ${Object.keys(scenarios).join(', ')}.`)
  return scenario
}
