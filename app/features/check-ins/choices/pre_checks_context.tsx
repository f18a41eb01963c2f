import {
  createContext,
  type Dispatch,
  type ReactNode,
  type RefObject,
  useContext,
  useReducer,
  useRef,
  useState,
} from 'react'
import { useCurrentPerson } from '@/core-services/session/session_context'
import {
  formDataOf,
  hasErrorAlerts,
  type PreCheckChange,
  type PreChecksAction,
  type PreChecksState,
  preChecksReducer,
  visiblePreChecks,
} from './pre_checks_state'
import { useRecommendations } from './use_recommendations'

interface PreChecks {
  state: PreChecksState
  dispatch: Dispatch<PreChecksAction>
  checkedInById: string | undefined
  setCheckedInById: (id: string | undefined) => void
  recommendations: ReturnType<typeof useRecommendations>
  /** What the service had saved when the choices were last compared with it. */
  lastSaved: RefObject<PreChecksState>
}

const PreChecksContext = createContext<PreChecks | undefined>(undefined)

/** Holds a household's choices for as long as their screen is open. */
export function PreChecksProvider({ children }: { children: ReactNode }) {
  const me = useCurrentPerson()
  const [state, dispatch] = useReducer(preChecksReducer, {})
  const [checkedInById, setCheckedInById] = useState(me.attributes?.child ? undefined : me.id)
  const recommendations = useRecommendations()
  const lastSaved = useRef<PreChecksState>({})
  return (
    <PreChecksContext value={{ state, dispatch, checkedInById, setCheckedInById, recommendations, lastSaved }}>
      {children}
    </PreChecksContext>
  )
}

export function usePreChecks(): PreChecks {
  const value = useContext(PreChecksContext)
  if (!value) throw new Error('usePreChecks needs a PreChecksProvider above it')
  return value
}

export const usePreCheckAttributes = (personId: string) => visiblePreChecks(usePreChecks().state[personId])

export const usePreCheckForEventTime = (personId: string, eventTimeId: string) =>
  usePreCheckAttributes(personId).find(({ eventTime }) => eventTime.id === eventTimeId)

export const useHasPreCheckErrorAlerts = () => hasErrorAlerts(usePreChecks().state)

/** Whoever sends the choices now leaves out somebody who has been ticked already. */
export const useHasPendingChoices = () => usePreChecks().recommendations.isPending

export const usePreChecksFormData = () => formDataOf(usePreChecks().state)

export function useCheckedInById() {
  const { checkedInById, setCheckedInById } = usePreChecks()
  return [checkedInById, setCheckedInById] as const
}

export function useRemovePreCheck(personId: string) {
  const { dispatch, recommendations } = usePreChecks()
  return () => {
    recommendations.giveUp(personId)
    dispatch({ type: 'remove_pre_check_for_person', personId })
  }
}

export function useSetPreChecksAttributes(attributes: PreChecksState) {
  const { dispatch, recommendations } = usePreChecks()
  return () => {
    recommendations.giveUp()
    dispatch({ type: 'set_pre_checks_attributes', attributes })
  }
}

/** Another location takes the options away. */
export function useUpdatePreCheckForPersonAndEventTime(eventTimeId: string | undefined, personId: string) {
  const { dispatch } = usePreChecks()
  return (attributes: PreCheckChange) => dispatch({ type: 'update_pre_check', personId, eventTimeId, attributes })
}
