import type { RsvpResponse } from '../../events/event_records'
import { startCase } from '../../parts/start_case'

export const AWAITING = 'awaiting_response'

type Wording = 'first_person' | 'second_person' | 'response'

export const labelOf = (responses: RsvpResponse[], key: string, wording: Wording): string =>
  responses.find(({ id }) => id === key)?.attributes.labels?.[wording] || startCase(key)

/** What a leader may set for somebody. */
export const keysForOthers = (responses: RsvpResponse[]): string[] =>
  responses.map(({ id }) => id).filter((key) => key !== 'not_sent')

export const keysForOneself = (responses: RsvpResponse[]): string[] =>
  keysForOthers(responses).filter((key) => key !== AWAITING)
