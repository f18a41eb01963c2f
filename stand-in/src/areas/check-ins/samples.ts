/*
 * Fills a world with check-in events, rooms and families to try the check-in area with. The sample
 * events come from one function, and each scenario adds people, households or a further event on
 * top of them. The scenarios share small helpers that write to the world's store, and these need
 * Ann, the Jones children and the Smith household to be there already. Fixed ids are exported for
 * records that other code has to name, while the rest are added without one.
 */
import type { Scenario } from '../../frame/area.ts'
import type { World } from '../../frame/world.ts'
import { cast, householdIds } from '../../samples/cast.ts'
import { grace } from '../../samples/sample_churches.ts'
import { addHousehold, addHouseholdMember } from '../people/households.ts'
import { addPerson, birthdateAt, type NewPerson } from '../people/index.ts'
import { addCheckInEvent } from './events.ts'

/**
 * The kiosk falls back on sundayKids when a visit names no event, so that event has to be in the
 * world for such a visit.
 */
export const checkInEventIds = { sundayKids: '61', youthNight: '62', familyCamp: '63', conference: '64' }

/** Of "Sunday Kids". */
export const checkInTimeIds = { nine: '611', eleven: '612' }
/**
 * Only the rooms of "Sunday Kids" have fixed ids; "Lakeside Lodge" and the numbered conference
 * rooms are added without.
 */
export const roomIds = { nursery: '71', preschool: '72', elementary: '73', artRoom: '74', mainHall: '75', cafe: '76' }
export const optionIds = { hearingLoop: '81', wheelchair: '82', coffee: '83' }

/** More Smith children, of 4, 1 and 14, and the household of Ann with the Jones children. */
export const foyer = { gus: '1061', hope: '1062', ivy: '1063', jonesHousehold: '561' }

/**
 * The events differ on purpose in what they are given: times and rooms, a time alone, or a room
 * alone. In "Sunday Kids" the age ranges overlap, so a child of 4 falls within both Preschool and
 * the Art Room, and one of 8 within Elementary and the Art Room.
 */
export function addSampleCheckIns(world: World): void {
  addCheckInEvent(world, {
    id: checkInEventIds.sundayKids,
    name: 'Sunday Kids',
    announcement: '<h2>Welcome!</h2><p>The rooms open <b>15 minutes</b> before each service.</p>',
    times: ['09:00', '11:00'],
    rooms: [
      {
        id: roomIds.nursery,
        name: 'Nursery',
        milestone: 'Babies and first steps',
        ages: [0, 2],
        alert: { type: 'info', content: 'Please put a name on the bottle.' },
      },
      { id: roomIds.preschool, name: 'Preschool', milestone: 'Ages 3 to 5', ages: [3, 5] },
      { id: roomIds.elementary, name: 'Elementary', ages: [6, 12] },
      { id: roomIds.artRoom, name: 'Art Room', ages: [3, 12], alert: { type: 'error', content: 'Art Room is full' } },
      {
        id: roomIds.mainHall,
        name: 'Main Hall',
        ages: [13, 120],
        options: { [optionIds.hearingLoop]: 'Hearing loop', [optionIds.wheelchair]: 'Wheelchair space' },
      },
      {
        id: roomIds.cafe,
        name: 'Café',
        ages: [13, 120],
        options: { [optionIds.coffee]: 'Coffee' },
        alert: { type: 'warning', content: 'The café has few seats.' },
      },
    ],
  })
  // No rooms are given here. That matters to pre-checks, which need a location only where the
  // event has some.
  addCheckInEvent(world, {
    id: checkInEventIds.youthNight,
    name: 'Youth Night',
    minimize_check_out_barcode: true,
    times: ['18:30'],
  })
  // Has a room but no times, and the room has neither id nor ages.
  addCheckInEvent(world, {
    id: checkInEventIds.familyCamp,
    name: 'Family Camp',
    integration_event: true,
    rooms: [{ name: 'Lakeside Lodge' }],
  })
}

/**
 * What is given comes last and wins over the defaults, which is how addBigCheckIn gets children
 * with other last names. The birthdate is worked out from the world and the age, so the ages
 * needn't be kept up by hand.
 */
const addChild = (world: World, age: number, given: Partial<NewPerson>) =>
  addPerson(world, { church: grace, last_name: 'Smith', child: true, birthdate: birthdateAt(world, age), ...given })

/**
 * Adds the person and then the membership; the Smith household must be in the store before this
 * runs.
 */
const addSmithChild = (world: World, age: number, given: Partial<NewPerson>) =>
  addHouseholdMember(world, world.store.get('Household', householdIds.smith), addChild(world, age, given))

function addLittleOnes(world: World): void {
  addSmithChild(world, 4, { id: foyer.gus, first_name: 'Gus' })
  addSmithChild(world, 1, { id: foyer.hope, first_name: 'Hope' })
}

/**
 * Ann is taken from the store and not added again, so the same person belongs to this household as
 * well as to the Smiths.
 */
function addJonesHousehold(world: World): void {
  const people = [cast.ann, cast.eli, cast.fay].map((id) => world.store.get('Person', id))
  addHousehold(world, people, { id: foyer.jonesHousehold, name: 'Jones Household' })
}

/**
 * Builds on the two smaller scenarios. Ann ends up in four households: Smith, Jones, Okafor and
 * Park.
 */
function addBigCheckIn(world: World): void {
  addLittleOnes(world)
  addJonesHousehold(world)
  // Ages follow the order of the names: Jo is 5 + 0 = 5 and Oda is 5 + 5 = 10. With Gus and Hope
  // that makes eight more Smith children.
  for (const [index, name] of ['Jo', 'Kit', 'Lou', 'Max', 'Ned', 'Oda'].entries())
    addSmithChild(world, 5 + index, { first_name: name })
  // Each family is Ann and one child of 6 who is given a last name only.
  for (const family of ['Okafor', 'Park']) {
    const people = [world.store.get('Person', cast.ann), addChild(world, 6, { last_name: family })]
    addHousehold(world, people, { name: `${family} Household` })
  }
  // The rooms run from "Room 1" to "Room 120", as index starts at 0.
  addCheckInEvent(world, {
    id: checkInEventIds.conference,
    name: 'Family Conference',
    times: ['08:00', '10:00', '12:00', '14:00', '16:00', '18:00'],
    recommended_times: 2,
    rooms: Array.from({ length: 120 }, (_, index) => ({ name: `Room ${index + 1}` })),
  })
}

/**
 * Each `adds` changes the world it is given, and signedIn lists ids of people. Ivy isn't among the
 * standing samples: her scenario adds her under the id that it signs in.
 */
export const checkInScenarios: Record<string, Scenario> = {
  foyer: { about: 'Ann comes to church with Gus (4) and Hope (1) too.', signedIn: [cast.ann], adds: addLittleOnes },
  'foyer-two-households': {
    about: 'As "foyer", and Ann also looks after Eli and Fay Jones.',
    signedIn: [cast.ann],
    adds: (world) => {
      addLittleOnes(world)
      addJonesHousehold(world)
    },
  },
  'foyer-child': {
    about: 'Ivy Smith, who is 14, is signed in.',
    signedIn: [foyer.ivy],
    // `void` drops what addSmithChild returns, as nothing is done with it here.
    adds: (world) => void addSmithChild(world, 14, { id: foyer.ivy, first_name: 'Ivy', emails: ['ivy@example.com'] }),
  },
  'big-check-in': {
    about: 'Ann is in four households, one of 12 people; "Family Conference" has 6 times and 120 rooms.',
    signedIn: [cast.ann],
    adds: addBigCheckIn,
  },
}
