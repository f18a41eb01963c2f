import type { ReactNode } from 'react'
import { offerToTests } from '../testing/test_object'

export interface SystemBarsLook {
  /** The colour of clock and battery. */
  statusBar: 'light' | 'dark'
  /** The colour of Android's buttons. */
  navigationBar: 'light' | 'dark'
  hidden: boolean
}

/** A browser shows no such bars. */
export function showSystemBars(look: SystemBarsLook) {
  offerToTests({ systemBars: look })
}

export const SystemBarsScreen = ({ children }: { children: ReactNode }) => children
