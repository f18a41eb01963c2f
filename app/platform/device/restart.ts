import { reloadAppAsync } from 'expo'

/** Loads the whole app anew. */
export const restartApp = (): Promise<void> => reloadAppAsync('Restarted by the person')
