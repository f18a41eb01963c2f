import { reloadAppAsync } from 'expo'
import { storage } from '../storage/storage'

/** Told to the next run, which would take the link that once started the app for a new one. */
export const restartKey = '@Restart:byApp'

/** Loads the whole app anew. */
export async function restartApp(): Promise<void> {
  await storage.set(restartKey, 'true').catch(() => {})
  await reloadAppAsync('Restarted by the app')
}
