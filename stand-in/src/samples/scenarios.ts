/*
 * Finds a scenario by its name and fills a world with its records. The common scenarios and those
 * of the areas share one collection, in which `scenarioNamed` looks. `buildScenario` then runs the
 * scenario's own build, or the full samples if it has none, and puts its additions on top.
 */
import { areas } from '../all_areas.ts'
import type { Scenario } from '../frame/area.ts'
import { gathered } from '../frame/gathering.ts'
import type { World } from '../frame/world.ts'
import { addSampleChurches, grace } from './sample_churches.ts'
import { addSampleGroups } from './sample_groups.ts'
import { addAnn, addNeighbours, ann } from './sample_people.ts'
import { addSampleTeams } from './sample_teams.ts'

/**
 * The order matters: the teams look up people in the store, so Ann and her neighbours come before
 * them. The areas' own samples come last and can build on all the rest.
 */
function addLivingChurches(world: World): void {
  addSampleChurches(world)
  addAnn(world)
  addNeighbours(world)
  addSampleGroups(world)
  addSampleTeams(world)
  for (const area of areas) area.samples?.(world)
}

function addEmptyChurches(world: World): void {
  addSampleChurches(world)
  addAnn(world)
}

const commonScenarios: Record<string, Scenario> = {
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

const scenarios = gathered('scenarios', [commonScenarios, ...areas.map((area) => area.scenarios)])

export function scenarioNamed(name: string): Scenario {
  const scenario = scenarios.get(name)
  if (scenario) return scenario
  const lines = [...scenarios].map(([known, { about }]) => `  ${known.padEnd(23)} ${about}`)
  throw new Error(`There is no scenario "${name}". There are:\n${lines.join('\n')}`)
}

/**
 * `build` replaces the full samples, while `adds` extends whatever was built, so it runs second.
 */
export function buildScenario(world: World, { build = addLivingChurches, adds }: Scenario): void {
  build(world)
  adds?.(world)
}
