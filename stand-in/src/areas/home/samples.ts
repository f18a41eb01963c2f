/*
 * Fills the store with what the personal home shows beyond the samples of other areas. One
 * function adds to the common samples, and two others each set up a scenario: a church that starts
 * on the personal home, and a very full feed for Ann. They work through the builders of other
 * areas and look up Ann, her groups and calendar events by id, so those records must exist before
 * they run. The list of Ann's further logins is shared with the scenario that signs her in, which
 * keeps the people added here and the logins there the same.
 */
import { churchTime } from '../../frame/church_time.ts'
import type { World } from '../../frame/world.ts'
import { cast, groupIds, serviceTypeIds } from '../../samples/cast.ts'
import { grace } from '../../samples/sample_churches.ts'
import { ann } from '../../samples/sample_people.ts'
import { addBookmark } from '../calendar-registrations/calendar/events.ts'
import { calendarEventIds } from '../calendar-registrations/calendar/samples.ts'
import { addCampus, addChurch } from '../churches.ts'
import { addGroupEvent, addSharedEvent } from '../group-discovery/events.ts'
import { addGroup, addMembership, groupsOf } from '../group-discovery/index.ts'
import { addPerson } from '../people/index.ts'
import { addMenu } from '../published-pages/index.ts'
import { addSchedule } from '../scheduling/schedule_records.ts'
import { addPlan } from '../scheduling/teams.ts'

/** What the other areas leave out of Ann's feed: a bookmark of three days, and an event shared with a group of hers. */
export function addHomeSamples(world: World): void {
  const { store } = world
  addBookmark(world, store.get('Person', cast.ann), store.get('CalendarEvent', calendarEventIds.retreat))
  addSharedEvent(world, store.get('Group', groupIds.hikers), calendarEventIds.ofAnnsGroup)
}

export function startOnMe(world: World): void {
  const items = [
    { label: 'Me', icon: 'profile', uri: '/me' },
    { label: 'Calendar', icon: 'calendar', uri: '/calendar' },
    { label: 'Give', icon: 'giving', uri: '/giving' },
  ]
  // The start page is one of the menu's own items: `start_page_path` repeats the `uri` of "Me".
  addMenu(world, { church: grace, start_page_path: '/me', items })
}

/**
 * Gives "29001" to "29007"; `addFullSchedule` uses them as the ids of the people it adds.
 */
export const annsFurtherLogins = Array.from({ length: 7 }, (_, index) => `2900${index + 1}`)

export function addFullSchedule(world: World): void {
  const { store } = world
  const person = store.get('Person', cast.ann)
  // Counts on from the groups Ann already has, so she ends with 100: with 3 at the start, "Circle
  // 4" to "Circle 100" are added.
  for (let number = groupsOf(world, person).length; number < 100; number += 1) {
    addMembership(world, addGroup(world, { church: grace, name: `Circle ${number + 1}` }), person)
  }
  const hikers = store.get('Group', groupIds.hikers)
  for (let number = 0; number < 900; number += 1) {
    // The first 400 walks are at 8:00 on days 1 to 400, the next 400 at 12:00 on the same days,
    // and the last 100 at 16:00 on days 1 to 100.
    const starts_at = churchTime(world, grace, 1 + (number % 400), `${8 + 4 * Math.floor(number / 400)}:00`)
    // With answers turned off, the 900 walks stay out of what waits for Ann's answer.
    addGroupEvent(world, hikers, { name: `Walk ${number + 1}`, starts_at, rsvps_enabled: false })
  }
  const serviceType = store.get('ServiceType', serviceTypeIds.evening)
  // Adds 25 plans a week apart, from 35 to 203 days ahead.
  for (let week = 5; week < 30; week += 1) addSchedule(world, { plan: addPlan(world, { serviceType, days: 7 * week }) })

  // Index 0 gives church "2900", named "Chapel 1", and the person "29001" in it. The church comes
  // first, then its campus, because the person needs the ids of both.
  for (const [index, id] of annsFurtherLogins.entries()) {
    const church = addChurch(world, {
      id: `290${index}`,
      name: `Chapel ${index + 1}`,
      subdomain: `chapel${index + 1}`,
    }).id
    const campus = addCampus(world, { church }).id
    addPerson(world, { id, church, campus, first_name: 'Ann', last_name: 'Smith', emails: [ann.email] })
  }
}
