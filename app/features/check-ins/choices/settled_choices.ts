// The choices as they are sent, and what the service says about them, whichever rows are drawn.
import { useSpokenChanges } from '@/ui-foundation/use_spoken_changes'
import { useAlerts, useFirstAllowedLocations } from '../data/choices_api'
import { alertText, isError, REGULAR } from '../data/records'
import { usePreChecks } from './pre_checks_context'
import { type Choices, choiceOf, type PreCheckEntry, type PreChecksState, visiblePreChecks } from './pre_checks_state'

const lacksRoom = ({ location }: PreCheckEntry) => !location?.id

/** A time for which the service names no room gets the first one to which the person may go. */
function useSettledPreChecks(): { preChecks: PreChecksState; isPending: boolean } {
  const { chosen } = usePreChecks()
  const people = Object.keys(chosen).filter((id) => visiblePreChecks(chosen[id]).some(lacksRoom))
  const rooms = useFirstAllowedLocations(people)
  const settled = people.map((personId, index) => {
    const room = rooms[index]?.[0]
    const withRoom = (entry: PreCheckEntry) =>
      room && lacksRoom(entry)
        ? { ...entry, location: { id: room.id }, kind: entry.location ? entry.kind : REGULAR }
        : entry
    return [personId, chosen[personId]?.map(withRoom) ?? []]
  })
  return { preChecks: { ...chosen, ...Object.fromEntries(settled) }, isPending: rooms.includes(undefined) }
}

export function useSettledChoices(): Choices {
  const { saved } = usePreChecks()
  return { saved, chosen: useSettledPreChecks().preChecks }
}

export const usePreCheckAttributes = (personId: string) => visiblePreChecks(useSettledPreChecks().preChecks[personId])

export const usePreCheckForEventTime = (personId: string, eventTimeId: string) =>
  usePreCheckAttributes(personId).find(({ eventTime }) => eventTime.id === eventTimeId)

const everybody = (_personId: string) => true

/** Nobody can change the choices of somebody who isn't listed: their full room mustn't hold up the others. */
function useAlertsOfChoices(isListed: (personId: string) => boolean) {
  const people = Object.entries(useSettledPreChecks().preChecks).filter(([id]) => isListed(id))
  return useAlerts(people.flatMap(([id, entries]) => visiblePreChecks(entries).map((entry) => choiceOf(id, entry))))
}

/** An error stands in the way: the room is full, or not for this person. It is said, as it shows away from the press. */
export function useHasPreCheckErrorAlerts(isListed = everybody): boolean {
  const errors = useAlertsOfChoices(isListed).flatMap((alerts = []) => alerts.filter(isError))
  useSpokenChanges(errors.map(alertText).join(' '))
  return errors.length > 0
}

/** Whoever sends the choices now leaves out somebody who is ticked, or sends a child to a room that may be full. */
export function useHasPendingChoices(isListed = everybody): boolean {
  const { recommendations } = usePreChecks()
  const { isPending } = useSettledPreChecks()
  const alerts = useAlertsOfChoices(isListed)
  return recommendations.isPending || isPending || alerts.includes(undefined)
}
