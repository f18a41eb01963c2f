/*
 * Keeps a household's choices, the person who checks them in and the recommendations still being
 * awaited, and shares them through one context. The choices change only by actions sent to the
 * reducer, and the hooks here wrap some of these. Those that remove or replace choices as a whole
 * give up awaited recommendations first.
 */
import { createContext, type Dispatch, type ReactNode, useContext, useReducer, useState } from 'react'
import { useCurrentPerson } from '@/core-services/session/session_context'
import {
  type Choices,
  type PreCheckChange,
  type PreChecksAction,
  type PreChecksState,
  preChecksReducer,
} from './pre_checks_state'
import { useRecommendations } from './use_recommendations'

interface PreChecks extends Choices {
  dispatch: Dispatch<PreChecksAction>
  checkedInById: string | undefined
  setCheckedInById: (id: string | undefined) => void
  recommendations: ReturnType<typeof useRecommendations>
}

const PreChecksContext = createContext<PreChecks | undefined>(undefined)

/** Holds a household's choices for as long as their screen is open. */
export function PreChecksProvider({ children }: { children: ReactNode }) {
  const me = useCurrentPerson()
  const [choices, dispatch] = useReducer(preChecksReducer, { saved: {}, chosen: {} })
  // Starts with the current person, unless that is a child: then nobody is set until somebody is
  // selected. Only the value of the first render counts.
  const [checkedInById, setCheckedInById] = useState(me.attributes?.child ? undefined : me.id)
  const recommendations = useRecommendations()
  return (
    <PreChecksContext value={{ ...choices, dispatch, checkedInById, setCheckedInById, recommendations }}>
      {children}
    </PreChecksContext>
  )
}

export function usePreChecks(): PreChecks {
  const value = useContext(PreChecksContext)
  // The context is undefined only without a provider, so a misplaced component fails here with a
  // clear message and callers needn't check.
  if (!value) throw new Error('usePreChecks needs a PreChecksProvider above it')
  return value
}

export function useCheckedInById() {
  const { checkedInById, setCheckedInById } = usePreChecks()
  // The const assertion keeps this a pair. As a plain array each element would have the type of
  // either, and the setter couldn't be called.
  return [checkedInById, setCheckedInById] as const
}

export function useRemovePreCheck(personId: string) {
  const { dispatch, recommendations } = usePreChecks()
  return () => {
    // This comes before the removal, since an answer that arrived afterwards would tick the person
    // again.
    recommendations.giveUp(personId)
    dispatch({ type: 'remove_pre_check_for_person', personId })
  }
}

export function useSetPreChecksAttributes(attributes: PreChecksState) {
  const { dispatch, recommendations } = usePreChecks()
  return () => {
    // No id is given, because the action sets the choices of the household and not of one person.
    recommendations.giveUp()
    dispatch({ type: 'set_pre_checks_attributes', attributes })
  }
}

/** Another location takes the options away. */
export function useUpdatePreCheckForPersonAndEventTime(eventTimeId: string | undefined, personId: string) {
  const { dispatch } = usePreChecks()
  return (attributes: PreCheckChange) => dispatch({ type: 'update_pre_check', personId, eventTimeId, attributes })
}
