import { createContext, type ReactNode, useContext, useEffect, useEffectEvent, useMemo, useState } from 'react'

const doNothing = () => {}

/** One pull reloads several sections; its indicator turns until the last of them has ended. */
export const RefreshContext = createContext({
  /** Counts the pulls. */
  refreshData: 0,
  isRefreshing: false,
  userRefresh: doNothing,
  startRefresh: doNothing,
  endRefresh: doNothing,
})

export function RefreshContextProvider({ children }: { children: ReactNode }) {
  const [{ refreshData, isPulled, pending }, change] = useState({ refreshData: 0, isPulled: false, pending: 0 })
  const isRefreshing = isPulled && pending > 0
  const value = useMemo(
    () => ({
      refreshData,
      isRefreshing,
      userRefresh: () => change((now) => ({ ...now, isPulled: true, refreshData: now.refreshData + 1 })),
      startRefresh: () => change((now) => ({ ...now, pending: now.pending + 1 })),
      endRefresh: () =>
        change((now) => ({ ...now, pending: Math.max(0, now.pending - 1), isPulled: now.isPulled && now.pending > 1 })),
    }),
    [refreshData, isRefreshing],
  )
  return <RefreshContext value={value}>{children}</RefreshContext>
}

/** Makes a section take part in the pulls. Gives what a pull does, for a section that offers another try. */
export function useReloadOnPull(reload: () => Promise<unknown>): () => void {
  const { refreshData, userRefresh, startRefresh, endRefresh } = useContext(RefreshContext)
  const takePart = useEffectEvent(() => {
    startRefresh()
    reload().then(endRefresh, endRefresh)
  })
  useEffect(() => {
    if (refreshData > 0) takePart()
  }, [refreshData])
  return userRefresh
}
