import { appEvents, MY_SCHEDULE_CHANGED } from '@/core-services/app-state/app_events'
import { LateAnswerError } from '@/core-services/app-state/late_answers'
import { currentData, readAgain } from '@/core-services/query-cache/held_answers'
import { carryOut, type Write } from '@/core-services/query-cache/writes'
import { acceptSignupSheet, allOf, toldAs } from '../services_api'
import { readSchedules } from '../services_reads'
import type { SheetEntry } from './sheet_records'

const placeOf = (...names: unknown[]) => JSON.stringify(names)

const readPlaces = async (): Promise<string[]> =>
  (await readSchedules()).map(({ sort_date, team_name, team_position_name }) =>
    placeOf(sort_date, team_name, team_position_name),
  )

/** What the person's schedule held when the page opened. */
export const placesBefore = { key: ['placesBeforeSignup'], function: readPlaces }

const countOf = (place: string, places: string[]) => places.filter((other) => other === place).length

/** Takes the positions one after the other, also after one that failed. */
export const signingUp = (signupId: string): Write<SheetEntry[]> => ({
  name: `sign up ${signupId}`,
  async send(sheets, _made, patience) {
    /** On the person's schedule before, and taken since. Two may be alike. */
    let held: string[] | undefined
    const signups: Promise<unknown>[] = []
    for (const { id, sort_date, team_name, position_name } of sheets) {
      const place = placeOf(sort_date, team_name, position_name)
      const taking: Pick<Write<void>, 'send' | 'ifLost'> = {
        send: () => acceptSignupSheet(signupId, id),
        // A position that is taken can't be taken again.
        async ifLost() {
          held ??= [...(currentData<string[]>(placesBefore.key) ?? (await readPlaces()))]
          const before = countOf(place, held)
          return async () => countOf(place, await readPlaces()) > before || undefined
        },
      }
      const signup = carryOut(taking, undefined, [], patience).then(() => held?.push(place))
      signups.push(signup)
      await signup.catch((failure) => {
        // The next one would be taken by whoever has signed in meanwhile.
        if (failure instanceof LateAnswerError) throw failure
      })
    }
    await allOf(
      signups,
      'You are signed up for some of these positions, but not for all. Please look at your schedule.',
    )
  },
  ifLost: { say: 'No answer came, so you may have been signed up. Please look at your schedule.' },
  failure: toldAs('There was an error accepting signups'),
  thenRead() {
    readAgain(placesBefore.key, { refetchType: 'none' })
    appEvents.emit(MY_SCHEDULE_CHANGED)
  },
})
