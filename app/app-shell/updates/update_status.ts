import { compareVersions } from '@/platform/device/semantic_version'

export const UPDATE_STATUS = {
  undetermined: 'undetermined',
  upToDate: 'upToDate',
  forceUpdate: 'forceUpdate',
  suggestedUpdate: 'suggestedUpdate',
} as const

export type UpdateStatus = keyof typeof UPDATE_STATUS

/** What the maker publishes about the app's versions, for one kind of phone. */
export interface ReleaseInformation {
  /** The newest one. */
  version: string
  /** Versions before `lastForcedUpdate` may no longer run. */
  forceUpdate: boolean
  lastForcedUpdate: string
  suggestUpdate: boolean
}

/** Fails when a version that counts is none. */
export function updateStatusFor(release: ReleaseInformation, installed: string): UpdateStatus {
  if (compareVersions(installed, release.version) >= 0) return 'upToDate'
  if (release.forceUpdate && compareVersions(installed, release.lastForcedUpdate) < 0) return 'forceUpdate'
  return release.suggestUpdate ? 'suggestedUpdate' : 'undetermined'
}
