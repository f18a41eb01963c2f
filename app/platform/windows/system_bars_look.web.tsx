import type { ReactNode } from 'react'
import { offerToTests } from '../testing/test_object'
import type { SystemBarsLook } from './system_bars'

/** A browser shows no such bars. */
export function showSystemBars(look: SystemBarsLook) {
  offerToTests({ systemBars: look })
}

export const SystemBarsScreen = ({ children }: { children: ReactNode }) => children
