// Where the service's answers go into the household's choices.
import { buildCheckInTime, useOptionsOfLocation } from '../data/choices_api'
import { useEventId } from '../data/events_api'
import { alertCheckInFailure } from '../parts/failure_alerts'
import { usePreChecks } from './pre_checks_context'
import { usePreCheckForEventTime } from './settled_choices'

/** Ticks a person: with the times and rooms that the service recommends. */
export function useBuildRecommendedCheckInTime(personId: string) {
  const eventId = useEventId()
  const { dispatch, recommendations } = usePreChecks()
  // The person is ticked by the dispatch, not by the tap: until the service answers, the choices
  // stay as they are and only isPending changes.
  const start = async () => {
    const attributes = await recommendations
      .ask({ personId }, () => buildCheckInTime(personId, eventId))
      .catch(alertCheckInFailure)
    // Without an answer nothing is dispatched. An empty list is still an answer and does go to the
    // reducer.
    if (attributes) dispatch({ type: 'set_pre_check_for_person', personId, attributes })
  }
  return { isPending: recommendations.isPendingFor(personId), start }
}

/** Switches single times on and off. One that the service doesn't recommend stays off. */
export function useSetPreCheck(personId: string) {
  const eventId = useEventId()
  const { dispatch, recommendations } = usePreChecks()
  const addPreCheck = async (eventTimeId: string) => {
    // A failure becomes an empty list. The search below then finds nothing, just as for a time
    // that isn't recommended.
    const request = () => buildCheckInTime(personId, eventId, eventTimeId).catch(() => [])
    const times = await recommendations.ask({ personId, eventTimeId }, request)
    // Only the entry for the time asked about is taken: if the answer to 11 also holds 9, then 9
    // is not switched on by it.
    const attributes = times?.find(({ eventTime }) => eventTime.id === eventTimeId)
    if (attributes) dispatch({ type: 'add_pre_check', personId, attributes })
  }
  return {
    addPreCheck,
    removePreCheck: (eventTimeId: string) => dispatch({ type: 'remove_pre_check', personId, eventTimeId }),
  }
}

/**
 * Marks the location's options with what is chosen for this person and time. With options a and b
 * and chosen ids [b, x], only b is selected: x is not offered here and drops out. Without a
 * pre-check none is selected.
 */
export function useLocationOptions(personId: string, eventTimeId: string, locationId: string) {
  const options = useOptionsOfLocation(locationId)
  const chosenIds = usePreCheckForEventTime(personId, eventTimeId)?.option_ids ?? []
  const allLocationOptions = options.map((option) => ({ ...option, isSelected: chosenIds.includes(option.id) }))
  return { allLocationOptions, selectedLocationOptions: allLocationOptions.filter(({ isSelected }) => isSelected) }
}
