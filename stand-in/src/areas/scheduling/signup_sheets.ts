// Open positions that volunteers take by themselves.
import { Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { refersTo, type StoredRecord } from '../../frame/record_store.ts'
import { addSampleSignups } from '../../samples/sample_schedules.ts'
import { addSchedule } from './schedule_records.ts'
import { openSignupsOf, sheetsOf } from './signup_records.ts'

/**
 * Shows people the positions open to them and turns an accepted one into a schedule. The list
 * starts from the asking person, and the other routes check through this function that the signup
 * is theirs. Accepting removes the sheet, so a second try gets a 404.
 */
function ownSignup(ask: Ask): StoredRecord {
  const { id } = ask.person
  const signup = ask.find('AvailableSignup')
  if (!refersTo(signup.relationships['person'], id)) throw new Refusal(404, 'This signup is not open to you')
  return signup
}

/**
 * Searches only among the sheets of the signup in the path, so the id of a sheet under another
 * signup is answered with 404.
 */
function addressedSheet(ask: Ask): StoredRecord {
  const sheet = sheetsOf(ask, ownSignup(ask)).find(({ id }) => id === ask.params['sheet'])
  if (!sheet) throw new Refusal(404, 'This position is not open')
  return sheet
}

function accept(ask: Ask) {
  const sheet = addressedSheet(ask)
  // Takes the first record of each relationship, which is undefined if there is none; hence the
  // check that follows.
  const [[plan], [team]] = [ask.store.related(sheet, 'plan'), ask.store.related(sheet, 'team')]
  if (!plan || !team) throw new Refusal(404, 'This position is not open')
  const team_position_name = String(sheet.attributes['position_name'])
  // The schedule is stored before the sheet goes, so a failure here leaves the position open.
  addSchedule(ask.world, { plan, person: ask.person.id, team: team.id, team_position_name, status: 'C' })
  ask.store.remove(sheet)
  return undefined
}

export const signupSheets: Area = {
  types: {
    AvailableSignup: {
      relationships: { signup_sheets: (signup, view) => sheetsOf(view, signup) },
      filters: { current_organization: ({ church }, { asker }) => church === asker?.church },
    },
  },
  routes: (on) => {
    const signups = '/services/v2/me/available_signups'
    // Signups without sheets are left out here, though the next route still shows one by its id.
    on.get(signups, (ask) => ask.list(openSignupsOf(ask, ask.person)))
    on.get(`${signups}/:id`, (ask) => ask.show(ownSignup(ask)))
    on.get(`${signups}/:id/signup_sheets`, (ask) => ask.list(sheetsOf(ask, ownSignup(ask))))
    on.get(`${signups}/:id/signup_sheets/:sheet`, (ask) => ask.show(addressedSheet(ask)))
    on.post(`${signups}/:id/signup_sheets/:sheet/accept`, accept)
  },
  samples: addSampleSignups,
}
