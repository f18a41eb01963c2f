// What a person has chosen on the plan screen before it is sent, and what follows from it.
import { generateDeclineId, getDeclineIds, getDeclineScheduleId } from '../decline_ids'
import { formatSplitTeamTime } from '../plan_records'
import {
  CONFIRMED_SCHEDULE_STATUS,
  type PlanTimeRecord,
  positionLabel,
  type Schedule,
  splitTimesOf,
  UNCONFIRMED_SCHEDULE_STATUS,
} from '../schedule_records'

export interface Choices {
  declines: string[]
  /** The confirmed schedules whose answer is being changed. */
  confirmedOverrides: string[]
  declineReason: string | null
}

export const noChoices: Choices = { declines: [], confirmedOverrides: [], declineReason: null }

/** A line of "My Positions": a schedule, or one of its service times. */
export type PositionRow = Schedule & { splitTeamTime?: PlanTimeRecord }

export const isPending = ({ status }: Schedule) => status === UNCONFIRMED_SCHEDULE_STATUS
export const isConfirmed = ({ status }: Schedule) => status === CONFIRMED_SCHEDULE_STATUS

/** "Drums (Worship 9am)" */
export function rowLabel(row: PositionRow): string {
  const time = row.splitTeamTime?.starts_at
  return positionLabel(row, time && formatSplitTeamTime(time, row.organization_time_zone))
}

export const getSchedulesWithSplitTimes = (schedules: Schedule[]): PositionRow[] =>
  schedules.flatMap((schedule) => {
    const times = splitTimesOf(schedule)
    return times.length > 0 ? times.map((splitTeamTime) => ({ ...schedule, splitTeamTime })) : schedule
  })

export const getUnconfirmedSchedulesWithSplitTeams = (schedules: Schedule[]) =>
  getSchedulesWithSplitTimes(schedules.filter(isPending))

export const getConfirmedSchedulesWithSplitTeams = (schedules: Schedule[]) =>
  getSchedulesWithSplitTimes(schedules.filter(isConfirmed))

/** One request has two buttons; more, or a change of mind, have a toggle each and are submitted together. */
export function wayToAnswer(schedules: Schedule[], { confirmedOverrides }: Choices): 'buttons' | 'toggles' | 'none' {
  const pendingRows = getUnconfirmedSchedulesWithSplitTeams(schedules).length
  if (pendingRows > 1 || confirmedOverrides.length > 0) return 'toggles'
  return pendingRows === 1 ? 'buttons' : 'none'
}

export const isOpenToAnswer = (schedule: Schedule, { confirmedOverrides }: Choices) =>
  isPending(schedule) || confirmedOverrides.includes(schedule.id)

/** A link or "Decline..." declines a schedule whole, and so every row of it. */
export const isDeclined = (row: PositionRow, { declines }: Choices) =>
  declines.includes(row.id) || declines.includes(generateDeclineId(row))

const including = (ids: string[], id: string) => (ids.includes(id) ? ids : [...ids, id])

export const declineRow = (choices: Choices, row: PositionRow): Choices =>
  isDeclined(row, choices) ? choices : { ...choices, declines: [...choices.declines, generateDeclineId(row)] }

export function acceptRow(choices: Choices, row: PositionRow): Choices {
  const idsOfRows = new Set(getSchedulesWithSplitTimes([row]).map(generateDeclineId))
  const declines = choices.declines.flatMap((id) => (id === row.id ? [...idsOfRows] : id))
  return { ...choices, declines: declines.filter((id) => id !== generateDeclineId(row)) }
}

export const acceptWhole = (choices: Choices, schedule: Schedule): Choices => ({
  ...choices,
  declines: choices.declines.filter((id) => getDeclineScheduleId(id) !== schedule.id),
})

export const declineWhole = (choices: Choices, schedule: Schedule): Choices => ({
  ...choices,
  declines: [...acceptWhole(choices, schedule).declines, schedule.id],
  confirmedOverrides: isConfirmed(schedule)
    ? including(choices.confirmedOverrides, schedule.id)
    : choices.confirmedOverrides,
})

export function processConfirmOverridesToggle(choices: Choices, { id }: Schedule): Choices {
  const held = choices.confirmedOverrides
  return { ...choices, confirmedOverrides: held.includes(id) ? held.filter((other) => other !== id) : [...held, id] }
}

export const changeAllConfirmed = (choices: Choices, schedules: Schedule[]): Choices => ({
  ...choices,
  confirmedOverrides: schedules.filter(isConfirmed).map(({ id }) => id),
})

/** The row, where the plan has one alone and that is confirmed. */
export function onlyConfirmedRow(schedules: Schedule[]): PositionRow | undefined {
  const rows = getConfirmedSchedulesWithSplitTeams(schedules)
  return rows.length === 1 && !schedules.some(isPending) ? rows[0] : undefined
}

const declinesOf = (ids: string[], { declines }: Pick<Choices, 'declines'>) =>
  declines.filter((declineId) => ids.includes(getDeclineScheduleId(declineId)))

function activeDeclines(schedules: Schedule[], choices: Choices): string[] {
  const openIds = schedules.filter((schedule) => isOpenToAnswer(schedule, choices)).map(({ id }) => id)
  return declinesOf(openIds, choices)
}

export const getActiveDeclineCount = (schedules: Schedule[], choices: Choices) =>
  activeDeclines(schedules, choices).length

/**
 * After a load: without the choices for what is answered or gone. What another phone has accepted since it was `shown`
 * stays declined here: the person is about to say so.
 */
export function cleanupDeclines(schedules: Schedule[], choices: Choices, shown: Schedule[] = []): Choices {
  const isThere = (declineId: string) => {
    const [scheduleId, timeId] = getDeclineIds(declineId)
    return schedules.some(({ id, times }) => id === scheduleId && (!timeId || times.some((time) => time.id === timeId)))
  }
  const declines = choices.declines.filter(isThere)
  const wasPending = ({ id }: Schedule) => shown.some((schedule) => schedule.id === id && isPending(schedule))
  const acceptedElsewhere = schedules.filter(
    (schedule) => isConfirmed(schedule) && wasPending(schedule) && declinesOf([schedule.id], { declines }).length > 0,
  )
  const confirmedOverrides = [
    ...choices.confirmedOverrides.filter((id) => schedules.some((schedule) => schedule.id === id)),
    ...acceptedElsewhere.map(({ id }) => id),
  ]
  const left = { ...choices, declines, confirmedOverrides }
  return { ...left, declines: activeDeclines(schedules, left) }
}

/** A confirmed schedule is only sent when something of it is declined. */
export const schedulesToAnswer = (schedules: Schedule[], choices: Choices): Schedule[] =>
  schedules.filter(
    (schedule) =>
      isPending(schedule) || (isOpenToAnswer(schedule, choices) && declinesOf([schedule.id], choices).length > 0),
  )

/** What a press of "Submit response" or "Decline" says, position by position. */
export function answerText(schedules: Schedule[], choices: Choices): string {
  const rows = getSchedulesWithSplitTimes(schedulesToAnswer(schedules, choices))
  const labelsOf = (declined: boolean) =>
    rows
      .filter((row) => isDeclined(row, choices) === declined)
      .map(rowLabel)
      .join(', ')
  const [declined, accepted] = [labelsOf(true), labelsOf(false)]
  return [declined && `Decline: ${declined}`, accepted && `Accept: ${accepted}`].filter(Boolean).join('\n')
}

export const holdsChoices = ({ declines, confirmedOverrides }: Choices) =>
  declines.length > 0 || confirmedOverrides.length > 0
