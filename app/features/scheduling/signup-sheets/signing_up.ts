import { appEvents, MY_SCHEDULE_CHANGED } from '@/core-services/app-state/app_events'
import { LateAnswerError } from '@/core-services/app-state/late_answers'
import { carryOut, type Write } from '@/core-services/query-cache/writes'
import type { Schedule } from '../schedule_records'
import { acceptSignupSheet, tellOf, toldAs } from '../services_api'
import { readSchedules } from '../services_reads'
import type { SheetEntry } from './sheet_records'

/** Among what is new on the schedule: the person may have such a position that day already, also by the sheet before. */
async function isFilledBy({ sort_date, team_name, position_name }: SheetEntry, before: Schedule[]) {
  return (await readSchedules()).find(
    (schedule) =>
      !before.some(({ id }) => id === schedule.id) &&
      schedule.sort_date === sort_date &&
      schedule.team_name === team_name &&
      schedule.team_position_name === position_name,
  )
}

const takenInPart = 'You are signed up for some of these positions, but not for all. Please look at your schedule.'

/** Takes the positions one after the other, also after one that failed. */
export const signingUp = (signupId: string): Write<SheetEntry[]> => ({
  name: `sign up ${signupId}`,
  async send(sheets, _made, patience) {
    const failures: unknown[] = []
    for (const sheet of sheets) {
      const taking: Pick<Write<void>, 'send' | 'ifLost'> = {
        send: () => acceptSignupSheet(signupId, sheet.id),
        // A position that is taken can't be taken again.
        async ifLost() {
          const before = await readSchedules()
          return () => isFilledBy(sheet, before)
        },
      }
      await carryOut(taking, undefined, [], patience).catch((failure) => {
        // The next one would be taken by whoever has signed in meanwhile.
        if (failure instanceof LateAnswerError) throw failure
        failures.push(failure)
      })
    }
    if (failures.length === 0) return
    if (failures.length < sheets.length) tellOf(failures[0], takenInPart)
    throw failures[0]
  },
  ifLost: { say: 'No answer came, so you may have been signed up. Please look at your schedule.' },
  failure: toldAs('There was an error accepting signups'),
  thenRead: () => appEvents.emit(MY_SCHEDULE_CHANGED),
})
