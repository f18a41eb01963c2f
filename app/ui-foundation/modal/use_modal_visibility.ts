import { useTheme } from 'brindo/theme-context'
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import { operatingSystem } from '@/platform/device/operating_system'
import type { SystemBarsHandle } from '@/platform/windows/system_bars'
import { SetSystemBarsStyles } from '../system_bars_styles'

// On Android the bars change their colours just before the window comes and after it has gone.
const barsDelay = 30

/** Whether a modal is to be drawn, and what closes it from inside, whatever its owner still requests. */
export function useModalVisibility(requested = false) {
  const { name } = useTheme()
  const [isVisible, setIsVisible] = useState(requested)
  const lastRequested = useRef(requested)
  const bars = useRef<SystemBarsHandle>(undefined)
  const pendingShow = useRef<ReturnType<typeof setTimeout>>(undefined)

  const show = useEffectEvent(() => {
    bars.current = SetSystemBarsStyles.push({ scenario: 'modal', appTheme: name })
    if (operatingSystem === 'ios') setIsVisible(true)
    else pendingShow.current = setTimeout(() => setIsVisible(true), barsDelay)
  })

  const hide = useCallback(() => {
    clearTimeout(pendingShow.current)
    setIsVisible(false)
    const held = bars.current
    bars.current = undefined
    if (!held) return
    if (operatingSystem === 'ios') SetSystemBarsStyles.pop(held)
    else setTimeout(() => SetSystemBarsStyles.pop(held), barsDelay)
  }, [])

  useEffect(() => {
    if (requested === lastRequested.current) return
    lastRequested.current = requested
    if (requested) show()
    else hide()
  }, [requested, hide])

  useEffect(
    () => () => {
      clearTimeout(pendingShow.current)
      if (bars.current) SetSystemBarsStyles.pop(bars.current)
    },
    [],
  )

  return { isVisible, hide }
}
