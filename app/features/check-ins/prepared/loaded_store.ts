// The store is loaded only for whoever holds a prepared check-in.
import { PersonStore } from '@/core-services/session/person_store'

let loaded: typeof import('./check_ins_store').CheckInsStore | undefined

export const loadedCheckInsStore = () => loaded

/** Whether a check-in that was prepared today still waits to be made. */
export async function startsOnCheckIns(): Promise<boolean> {
  if (!PersonStore.preparedCheckin) return false
  loaded ??= (await import('./check_ins_store').catch(() => undefined))?.CheckInsStore
  return loaded?.shouldLaunchToPreparedCheck() ?? false
}
