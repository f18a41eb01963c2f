// What Ann is asked to do on the coming Sundays, when she can't, and what she might take on.
import { addBlockout } from '../areas/scheduling/blockout_records.ts'
import { addChurchMessage } from '../areas/scheduling/messages.ts'
import { addPublicPlan, publicItem } from '../areas/scheduling/public_plans.ts'
import { addPlanNote, addPlanTime, addSchedule } from '../areas/scheduling/schedule_records.ts'
import { addAvailableSignup, addSignupSheet } from '../areas/scheduling/signup_records.ts'
import { addPlan, addTeamLeader } from '../areas/scheduling/teams.ts'
import { churchTime, daysToSunday } from '../frame/church_time.ts'
import type { World } from '../frame/world.ts'
import { cast, planIds, serviceTypeIds, teamIds } from './cast.ts'
import { addCrowd } from './crowd.ts'
import { grace, riverside } from './sample_churches.ts'
import { ann } from './sample_people.ts'

/** Days until the first Sunday after today, and so many weeks more. */
const sunday = (world: World, weeks = 0) => (daysToSunday(world, grace) || 7) + 7 * weeks

/**
 * Weeks count from the first coming Sunday, which is week 0. On a Sunday that is 7 days away, not
 * today, so week 1 is then 14 days off.
 */
const morningPlan = (world: World, weeks: number, given: { id?: string; hides_notes?: boolean } = {}) =>
  addPlan(world, {
    serviceType: world.store.get('ServiceType', serviceTypeIds.morning),
    days: sunday(world, weeks),
    ...given,
  })

/**
 * Spread into a schedule, this sets the team and position for a second request on the same plan.
 */
const usher = { team: teamIds.welcome, team_position_name: 'Usher' }

/**
 * The morning and evening plans of the cast must be in the store already; the others are made
 * here, one, two and three weeks after the first coming Sunday. No call names a person, so
 * addSchedule decides whose schedules these are.
 */
export function addSampleSchedules(world: World): void {
  addSchedule(world, { id: '41', plan: morningPlan(world, 1, { id: '5' }) })

  const withTwoServices = world.store.get('Plan', planIds.morning)
  // A negative value puts a time before the start of the plan and a positive one after it, so the
  // practice comes first and the second service last.
  addPlanTime(world, withTwoServices, { id: '3011', after: -63, name: 'Band practice', time_type: 'rehearsal' })
  addPlanTime(world, withTwoServices, { id: '3012', name: 'First service' })
  addPlanTime(world, withTwoServices, { id: '3013', after: 2, name: 'Second service' })
  addSchedule(world, { id: '42', plan: withTwoServices, can_accept_partial: true })

  // Two requests on one plan, the second as an usher, so that an answer to one can be told from an
  // answer to the other. The plan also hides its notes.
  const withTwoRequests = morningPlan(world, 2, { id: '6', hides_notes: true })
  addSchedule(world, { id: '43', plan: withTwoRequests })
  addSchedule(world, { id: '44', plan: withTwoRequests, ...usher })

  // A rehearsal is the one time added to this plan, yet its schedule can be accepted in part.
  const withRehearsalOnly = morningPlan(world, 3, { id: '7' })
  addPlanTime(world, withRehearsalOnly, { after: -1, time_type: 'rehearsal' })
  addSchedule(world, { id: '45', plan: withRehearsalOnly, can_accept_partial: true })

  const confirmed = world.store.get('Plan', planIds.evening)
  // The one sample schedule with a status given. The others keep what addSchedule sets.
  addSchedule(world, { id: '46', plan: confirmed, status: 'C' })
  // The two notes for Band are kept apart by one for General, so a list that groups by category
  // has to gather them. The last note carries a team, unlike the other three.
  addPlanNote(world, confirmed, { category_name: 'Band', content: 'Brushes for the second song.' })
  addPlanNote(world, confirmed, { category_name: 'General', content: 'Park behind the hall, please.' })
  addPlanNote(world, confirmed, { category_name: 'Band', content: 'We end a little slower than on the recording.' })
  addPlanNote(world, confirmed, { category_name: 'Rooms', content: 'The nursery is closed.', team: teamIds.kids })
}

/** The first date of blockout 61 is 61001. */
export function addSampleBlockouts(world: World): void {
  // Days count from the first coming Sunday, not from today. Length includes the first day, so a
  // span at 10 with length 3 ends on day 12. The church sets the clock, but the Sunday is always
  // reckoned at Grace.
  const span = (days: number, from = '00:00', to = '23:59', length = 1, church = grace) => ({
    starts_at: churchTime(world, church, sunday(world) + days, from),
    ends_at: churchTime(world, church, sunday(world) + days + length - 1, to),
  })
  // The end of a repetition is a date without a time, so the rest is cut off. It is reckoned like
  // the spans: the evening class starts on day 2 and repeats until day 23, three weeks later on
  // the same weekday.
  const weeklyUntil = (days: number) => ({
    repeat_frequency: 'every_1',
    repeat_period: 'weekly',
    repeat_until: span(days, '06:00').starts_at.slice(0, 10),
  })
  addBlockout(world, { id: '61', reason: 'Visiting my sister', ...span(10, '00:00', '23:59', 3) })
  addBlockout(world, { id: '62', reason: 'Dentist', ...span(1, '14:00', '15:30') })
  addBlockout(world, { id: '63', reason: 'Evening class', ...span(2, '18:00', '20:00'), ...weeklyUntil(23) })
  const swimming = {
    reason: 'Swimming',
    group_identifier: 'swimming',
    ...span(6, '10:00', '12:00'),
    ...weeklyUntil(20),
  }
  // Ann, Ben and Cleo get the same reason, times and group_identifier, which ties three separate
  // blockouts together. Only the first has a fixed id.
  addBlockout(world, { id: '64', ...swimming })
  for (const person of [cast.ben, cast.cleo]) addBlockout(world, { person, ...swimming })
  // This belongs to Ann's profile at Riverside and is shared with the one at Grace. Its hours are
  // on Riverside's clock.
  addBlockout(world, {
    id: '65',
    person: ann.atRiverside,
    sharedWith: cast.ann,
    share: true,
    reason: 'Choir weekend',
    ...span(19, '15:00', '18:00', 1, riverside),
  })
}

const positions = ['Greeter', 'Usher', 'Coffee', 'Parking']

/**
 * Sheets are spread over as many plans as they need. With the defaults, 12 sheets at 4 a plan make
 * three plans, in weeks 4 to 6, after the plans of the sample schedules.
 */
function addSheets(world: World, id: string, serviceTypeId: string, { count = 12, perPlan = 4 } = {}): void {
  const serviceType = world.store.get('ServiceType', serviceTypeId)
  const signup = addAvailableSignup(world, { id, serviceType })
  const clash = { blockout: 'You have a blockout on this day.', schedule: 'You already serve at this time.' }
  // The list is read by sheet number: the first sheet has no conflict, the second one with a
  // schedule, the third both kinds. Later numbers fall off the end and get none.
  const conflictsOf = [{}, { schedule: clash.schedule }, clash]
  for (let first = 0; first < count; first += perPlan) {
    // The loop moves by perPlan, so the division is whole and each plan falls a week after the
    // last.
    const plan = addPlan(world, { serviceType, days: sunday(world, 4 + first / perPlan) })
    addPlanTime(world, plan, { name: 'First service' })
    addPlanTime(world, plan, { after: 2 })
    const day = new Date(String(plan.attributes['sort_date']))
    // The date is written in UTC, so the time zone of the machine can't move the title to a
    // neighbouring day.
    const title = day.toLocaleDateString('en-US', { timeZone: 'UTC', month: 'long', day: 'numeric' })
    // The smaller bound ends the last plan early. With 401 sheets at 20 a plan, the twenty-first
    // plan holds one.
    for (let number = first; number < Math.min(first + perPlan, count); number += 1) {
      // A round is one pass through the four positions. In a long list it numbers them: sheet
      // number 20 is in round 5 and becomes "Greeter 6". A list of 12 or fewer shows the bare
      // name.
      const round = Math.floor(number / positions.length)
      // Ids count from one with three digits, so number 0 of signup 81 is 81001 and number 400 of
      // signup 82 is 82401. The sort index starts again at 0 in each plan. Every fourth sheet,
      // always Parking, has empty display times.
      addSignupSheet(world, signup, {
        id: `${id}${String(number + 1).padStart(3, '0')}`,
        plan,
        title,
        position_name: `${positions[number % positions.length]}${count > 12 ? ` ${round + 1}` : ''}`,
        display_times: number % 4 === 3 ? '' : '9am, 11am',
        sort_index: number - first,
        conflicts: conflictsOf[number] ?? {},
      })
    }
  }
}

/** The first sheet of signup 81 is 81001. */
export const addSampleSignups = (world: World) => addSheets(world, '81', serviceTypeIds.morning)

/**
 * Makes long lists on top of the samples. The worship team and the service types must already be
 * in the store.
 */
export function addBusyVolunteer(world: World): void {
  const { store } = world
  // The plans have ids 400 to 454 and start in week 4, after those of the sample schedules.
  const plans = Array.from({ length: 55 }, (_, index) => morningPlan(world, 4 + index, { id: String(400 + index) }))
  for (const [index, plan] of plans.entries()) {
    const status = index % 3 === 0 ? 'U' : 'C'
    addSchedule(world, { plan, status })
    // The first 39 plans get a second request as usher, so 55 plans carry 94 schedules. Both on a
    // plan have the same status, and every third plan has U.
    if (index < 39) addSchedule(world, { plan, status, ...usher })
  }
  // Unlike the sample blockouts, this one counts from today: it starts tomorrow evening and
  // repeats daily until day 90.
  addBlockout(world, {
    reason: 'Night shift',
    starts_at: churchTime(world, grace, 1, '20:00'),
    ends_at: churchTime(world, grace, 1, '23:00'),
    repeat_frequency: 'every_1',
    repeat_period: 'daily',
    repeat_until: churchTime(world, grace, 90, '06:00').slice(0, 10),
  })
  addSheets(world, '82', serviceTypeIds.evening, { count: 401, perPlan: 20 })
  // 27 new people join the crowd at Grace, and each becomes a leader of the worship team.
  for (const leader of addCrowd(world, { church: grace, size: 27 })) {
    addTeamLeader(world, store.get('Team', teamIds.worship), leader)
  }
  // The times rise by one from 180 to 379, so no two items have the same one.
  const items = Array.from({ length: 200 }, (_, index) =>
    publicItem(`Song ${index + 1}`, { time: 180 + index, description: `<p>All verses of number ${index + 1}.</p>` }),
  )
  // Plan 400 is the first of those made above, so this has to come after them.
  addPublicPlan(world, store.get('Plan', '400'), { public_items: items })
  const rows = positions.map((position) => `<tr><td>${position}</td><td>Still open</td></tr>`).join('')
  // Array.from passes an undefined value first and the index second, hence the unused parameter.
  // Each week repeats the same table, with one row for each position.
  const week = (_: unknown, index: number) =>
    `<h2>Week ${index + 1}</h2><p>Thank you for all you do.</p><table class="content-table">${rows}</table>`
  // The 52 weeks are joined into one string of HTML without separators, which makes a very long
  // message.
  addChurchMessage(world, { id: '92', subject: 'The year ahead', html: Array.from({ length: 52 }, week).join('') })
}
