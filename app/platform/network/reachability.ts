import { addEventListener, configure, type NetInfoState, refresh } from '@react-native-community/netinfo'
import { useSyncExternalStore } from 'react'
import { liveValue } from '../device/live_value'

// Otherwise the library goes on asking an outside server whether there is internet.
configure({ reachabilityShouldRun: () => false })

/**
 * Whether there is a network. What Android says of the internet behind it is wrong behind some filters and VPNs: only
 * the service itself can tell. A network of a kind that the library doesn't know counts.
 */
const isThere = ({ type, isConnected }: NetInfoState) => isConnected || type === 'unknown'

// The library tells of every small change, and to each new listener how things stand.
const reachable = liveValue(true)
addEventListener((state) => reachable.set(isThere(state)))

/** Null: not known yet. */
export const useReachability = (): boolean | null => useSyncExternalStore(reachable.listen, reachable.get)

/** Asks the system anew. */
export const refreshReachability = async (): Promise<boolean | null> => isThere(await refresh())

/** Returns the function that ends it. */
export const onReachabilityChange: (handler: (reachable: boolean | null) => void) => () => void = reachable.listen
