import { type ThemeName, useTheme } from 'brindo/theme-context'
import { operatingSystem } from '@/platform/device/operating_system'
import {
  popSystemBars,
  pushSystemBars,
  SystemBars,
  type SystemBarsEntry,
  type SystemBarsHandle,
} from '@/platform/windows/system_bars'

type BarContent = 'light' | 'dark'

interface SystemBarsOptions {
  /** What lies behind the bars. */
  scenario?: 'light' | 'dark' | 'white' | 'modal' | 'actionSheet' | 'default' | undefined
  appTheme?: ThemeName | undefined
  /** The colour of clock and battery. */
  contentColor?: BarContent | undefined
  hideStatusBar?: boolean | undefined
}

function contentOn(scenario: SystemBarsOptions['scenario'], appTheme: ThemeName): BarContent | undefined {
  switch (scenario) {
    case undefined:
      return undefined
    case 'dark':
    case 'white':
      return 'dark'
    case 'modal':
      // A sheet of iOS leaves a dark strip behind the clock.
      return operatingSystem === 'android' && appTheme === 'light' ? 'dark' : 'light'
    default:
      return 'light'
  }
}

/** What isn't set is left to the entries below. */
function resolveSystemBars({ scenario, appTheme, contentColor, hideStatusBar }: SystemBarsOptions): SystemBarsEntry {
  return {
    statusBar: contentColor || contentOn(scenario, appTheme ?? 'light'),
    hidden: hideStatusBar ?? (scenario && false),
    navigationBar: appTheme === 'light' ? 'dark' : 'light',
  }
}

/** Says how the clock and the phone's buttons are drawn while the screen is shown. */
function SetSystemBars(options: Omit<SystemBarsOptions, 'appTheme'>) {
  const { name } = useTheme()
  return <SystemBars {...resolveSystemBars({ ...options, appTheme: name })} />
}

export const SetSystemBarsStyles = Object.assign(SetSystemBars, {
  push: (options: SystemBarsOptions): SystemBarsHandle => pushSystemBars(resolveSystemBars(options)),
  pop: (handle: SystemBarsHandle): void => popSystemBars(handle),
})
