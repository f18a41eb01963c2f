import { addEventListener, configure, type NetInfoState, refresh } from '@react-native-community/netinfo'
import { useSyncExternalStore } from 'react'
import { liveValue } from '../device/live_value'

// Otherwise the library goes on asking an outside server whether there is internet.
configure({ reachabilityShouldRun: () => false })

/**
 * The kind of network, null without one. What Android says of the internet behind it is wrong behind some filters and
 * VPNs: only the service itself can tell. A network of a kind that the library doesn't know counts.
 */
const networkIn = ({ type, isConnected }: NetInfoState) => (isConnected || type === 'unknown' ? type : null)

// The library tells of every small change, and to each new listener how things stand.
const network = liveValue<string | null>('unknown')
addEventListener((state) => network.set(networkIn(state)))

const isThere = () => network.get() !== null

/** Null: not known yet. */
export const useReachability = (): boolean | null => useSyncExternalStore(network.listen, isThere)

/** Asks the system anew. */
export const refreshReachability = async (): Promise<boolean | null> => networkIn(await refresh()) !== null

/**
 * Also tells when another network takes over without a pause: what was connected by the old one leads nowhere then.
 * Returns the function that ends it.
 */
export const onReachabilityChange = (handler: (reachable: boolean | null) => void): (() => void) =>
  network.listen(() => handler(isThere()))
