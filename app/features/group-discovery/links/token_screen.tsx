import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { OverlayView } from '@/ui-foundation/overlay_view'

interface TokenScreenProps<Outcome> {
  /** Never fails: a failure is an outcome too. */
  send: () => Promise<Outcome>
  report: (outcome: Outcome) => void
}

/** The loader behind which a link's token is sent: once, also where effects run twice. Key it by the token. */
export function TokenScreen<Outcome>({ send, report }: TokenScreenProps<Outcome>) {
  const [answered, setAnswered] = useState<{ outcome: Outcome }>()
  const isSent = useRef(false)
  const start = useEffectEvent(send)
  useEffect(() => {
    if (!isSent.current) start().then((outcome) => setAnswered({ outcome }))
    isSent.current = true
  }, [])
  useOnceInFront(!!answered, () => answered && report(answered.outcome))
  return <OverlayView isVisible />
}
