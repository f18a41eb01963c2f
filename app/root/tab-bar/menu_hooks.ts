import { compareStructural, reaction } from 'mobx'
import { useEffect, useState } from 'react'
import { type MenuItem, PublishingStore } from '@/core-services/publishing/publishing_store'
import { usePersonStore } from '@/core-services/session/person_store_hooks'

/** The entries of the church's menu. A list that is read anew but says the same draws nothing again. */
export function useMenuItems(): MenuItem[] {
  const [items, setItems] = useState<MenuItem[]>(() => PublishingStore.menuItems)
  useEffect(
    () => reaction(() => PublishingStore.menuItems, setItems, { fireImmediately: true, equals: compareStructural }),
    [],
  )
  return items
}

/** Whether somebody has prepared a check-in, for the entry that leads there. */
export function useHasPreparedCheckin(uri: string): boolean {
  const hasPreparedCheckin = usePersonStore('hasPreparedCheckin')
  return uri === '/check-ins' && hasPreparedCheckin
}
