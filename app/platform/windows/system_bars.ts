import { useEffect, useRef } from 'react'
import { showSystemBars } from './system_bars_look'

export interface SystemBarsLook {
  /** The colour of clock and battery. */
  statusBar: 'light' | 'dark'
  /** The colour of Android's buttons. */
  navigationBar: 'light' | 'dark'
  hidden: boolean
}

/** What one user of the bars wants; what it leaves open is taken from the entries below it. */
export type SystemBarsEntry = { [Part in keyof SystemBarsLook]?: SystemBarsLook[Part] | undefined }

const base: SystemBarsLook = { statusBar: 'light', navigationBar: 'light', hidden: false }
const stack: Array<{ entry: SystemBarsEntry }> = []

export type SystemBarsHandle = (typeof stack)[number]

export function pushSystemBars(entry: SystemBarsEntry): SystemBarsHandle {
  const handle = { entry }
  stack.push(handle)
  showTop()
  return handle
}

/** Does nothing when the entry is gone already. */
export function popSystemBars(handle: SystemBarsHandle) {
  const index = stack.indexOf(handle)
  if (index >= 0) stack.splice(index, 1)
  showTop()
}

/** An entry of the stack that is in force while the element is mounted. */
export function SystemBars({ statusBar, navigationBar, hidden }: SystemBarsEntry) {
  const handle = useRef<SystemBarsHandle>(undefined)
  useEffect(() => {
    const pushed = pushSystemBars({})
    handle.current = pushed
    return () => popSystemBars(pushed)
  }, [])
  useEffect(() => {
    if (handle.current) handle.current.entry = { statusBar, navigationBar, hidden }
    showTop()
  }, [statusBar, navigationBar, hidden])
  return null
}

function showTop() {
  const look = { ...base }
  for (const { entry } of stack) {
    look.statusBar = entry.statusBar ?? look.statusBar
    look.navigationBar = entry.navigationBar ?? look.navigationBar
    look.hidden = entry.hidden ?? look.hidden
  }
  showSystemBars(look)
}
