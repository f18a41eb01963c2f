import { hashKey, type Query, type QueryKey } from '@tanstack/react-query'
import { createContext, createElement, type ReactNode, useContext, useState } from 'react'
import { failedAt, holdsFailure } from './failed_reads'
import { cache } from './query_client'

/** What came since doesn't have to be read again while the rest of the screen is still on its way. */
const OpenedAt = createContext(0)

interface NewOpeningProps {
  ofScreen?: boolean
  /** When a part of a screen began anew after a failure. */
  since?: number | undefined
  children?: ReactNode
}

export function NewOpening({ ofScreen = false, since, children }: NewOpeningProps) {
  const around = useContext(OpenedAt)
  const [openedAt] = useState(Date.now)
  return createElement(OpenedAt, { value: since ?? (ofScreen ? openedAt : around) }, children)
}

/** A failure from before the opening has answered somebody else. While it lies there, nobody asks again. */
function dropOldFailure(hash: string, openedAt: number, isAwaited: boolean): void {
  const held = cache.getQueryCache().get(hash)
  if (!held || failedAt(held) >= openedAt) return
  if (held.getObserversCount() === 0) cache.getQueryCache().remove(held)
  else if (isAwaited) held.reset()
}

/** A slow screen draws its first answers late. They are new all the same, unless it has been open for long. */
const OPENING_TIME = 30_000

/** The `refetchOnMount` of a read under this key. To be called before the read: the screen may wait for that. */
export function useRefetchOnMount(key: QueryKey, isAwaited = false) {
  const openedAt = useContext(OpenedAt)
  dropOldFailure(hashKey(key), openedAt, isAwaited)
  return ({ state }: Pick<Query, 'state'>) =>
    state.isInvalidated ||
    holdsFailure({ state }) ||
    state.dataUpdatedAt < Math.max(openedAt, Date.now() - OPENING_TIME)
}

/** Before any number of reads that throw their failures. */
export function useDropOfOldFailures(keys: QueryKey[]): void {
  const openedAt = useContext(OpenedAt)
  for (const key of keys) dropOldFailure(hashKey(key), openedAt, true)
}
