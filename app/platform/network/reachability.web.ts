import { useSyncExternalStore } from 'react'
import { liveValue } from '../device/live_value'
import { offerToTests } from '../testing/test_object'

let declared: boolean | null | undefined
const read = (): boolean | null => (declared === undefined ? (globalThis.navigator?.onLine ?? null) : declared)

const reachable = liveValue(read())
const update = () => reachable.set(read())
globalThis.window?.addEventListener('online', update)
globalThis.window?.addEventListener('offline', update)

/** Null: not known yet. */
export const useReachability = (): boolean | null => useSyncExternalStore(reachable.listen, reachable.get)

/** Asks the system anew. */
export const refreshReachability = async (): Promise<boolean | null> => read()

/** Returns the function that ends it. */
export const onReachabilityChange: (handler: (reachable: boolean | null) => void) => () => void = reachable.listen

offerToTests({
  setReachable(value) {
    declared = value
    update()
  },
})
