// On phones a message is one element to a screen reader, which reaches nothing that can be pressed inside it. So the
// parts of a message offer what they do, and their message names it among its own actions.
import { createContext, useCallback, useContext, useEffect, useEffectEvent, useId, useState } from 'react'
import type { AccessibilityActionEvent } from 'react-native'

interface InnerAction {
  name: string
  label: string
  act: () => unknown
}

type Offer = (action: InnerAction) => () => void

export const InnerActionsContext = createContext<Offer | undefined>(undefined)

/** For whatever can be pressed inside a message. */
export function useInnerAction(label: string, act: () => unknown): void {
  const offer = useContext(InnerActionsContext)
  const name = useId()
  const actNow = useEffectEvent(act)
  useEffect(() => offer?.({ name, label, act: () => actNow() }), [offer, name, label])
}

/** For the message: what its parts have offered. */
export function useInnerActions() {
  const [offered, setOffered] = useState<InnerAction[]>([])
  const offer = useCallback<Offer>((action) => {
    setOffered((others) => [...others, action])
    return () => setOffered((all) => all.filter((other) => other !== action))
  }, [])
  return {
    offer,
    innerActions: offered.map(({ name, label }) => ({ name, label })),
    actOn: ({ nativeEvent }: AccessibilityActionEvent) =>
      offered.find(({ name }) => name === nativeEvent.actionName)?.act(),
  }
}
