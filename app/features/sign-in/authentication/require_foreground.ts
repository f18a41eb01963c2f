import { currentAppState } from '@/platform/device/app_state'

/** A session begins only while somebody looks at the app. */
export function requireForeground(): void {
  if (currentAppState() === 'background') throw new Error('app is running in the background')
}
