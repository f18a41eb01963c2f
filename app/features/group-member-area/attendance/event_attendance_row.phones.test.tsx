import { render, screen } from '@testing-library/react-native'
import { namelessButtons } from '@/core-services/testing/talkback'
import type { AttendanceRoll } from './attendance_roll'
import { EventAttendanceRow } from './event_attendance_row'

test('a screen reader says who is ticked', async () => {
  const entry = {}
  const roll = { subscribe: () => () => {}, entryOf: () => entry } as unknown as AttendanceRoll
  const ben = { id: '1', attended: true, firstName: 'Ben', lastName: 'Smith', role: 'member' }
  const person = { ...ben, avatarUrl: undefined, groupApplicationId: undefined, canBeDecided: false }
  await render(<EventAttendanceRow person={person} roll={roll} refreshPeople={() => {}} />)
  expect(namelessButtons(screen.container)).toEqual([])
})
