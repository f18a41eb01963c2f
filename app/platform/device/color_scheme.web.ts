// Whether the phone is set to light or dark.
// Chromium doesn't announce a change to a query that was read since. The toolkit's hook reads it at every drawing,
// and so misses changes. This query is read once; from then on only its announcements count.
import { useSyncExternalStore } from 'react'
import { liveValue } from './live_value'

const darkness = globalThis.matchMedia?.('(prefers-color-scheme: dark)')
const isDark = liveValue(darkness?.matches ?? false)
darkness?.addEventListener('change', ({ matches }) => isDark.set(matches))

export const useColorScheme = (): 'light' | 'dark' =>
  useSyncExternalStore(isDark.listen, isDark.get) ? 'dark' : 'light'
