import { addEventListener, configure, refresh, useNetInfo } from '@react-native-community/netinfo'

/** Call it once at start. Otherwise the library asks an outside server whether there is internet. */
export function checkReachabilityAt(healthAddress: string) {
  configure({
    reachabilityUrl: healthAddress,
    reachabilityMethod: 'GET',
    reachabilityTest: async (response) => response.ok,
  })
}

/** Null: not known yet. */
export const useReachability = (): boolean | null => useNetInfo().isInternetReachable ?? null

/** Asks the system anew. */
export const refreshReachability = async (): Promise<boolean | null> => (await refresh()).isInternetReachable ?? null

/** Returns the function that ends it. */
export function onReachabilityChange(handler: (reachable: boolean | null) => void): () => void {
  return addEventListener(({ isInternetReachable }) => handler(isInternetReachable ?? null))
}
