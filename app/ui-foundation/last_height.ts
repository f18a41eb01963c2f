import type { LayoutChangeEvent } from 'react-native'
import { LastHeightsKey } from '@/core-services/session/person_store_keys'
import { changeStoredValue, useAsyncStorage } from '@/core-services/stored-values/use_async_storage'

type Heights = Record<string, number>

/**
 * For what stands in for a part until its answer comes: as high as the part was last time, since what lies below may be
 * under a finger by then. `usual` is for the first time. `onLayout` belongs to the part itself.
 */
export function useLastHeight(part: string, usual: number) {
  const [heights] = useAsyncStorage<Heights>(LastHeightsKey, {})
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { height } = nativeEvent.layout
    if (height !== heights[part]) changeStoredValue(LastHeightsKey, (all) => ({ ...(all as Heights), [part]: height }))
  }
  return { height: heights[part] ?? usual, onLayout }
}
