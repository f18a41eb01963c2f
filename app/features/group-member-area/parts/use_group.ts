import { useContext } from 'react'
import { type Group, GroupContext } from '@/features/group-discovery'

/** The group of a screen that stands inside a `GroupContextProvider`, which draws nothing without one. */
export function useGroup(): Group {
  const { group } = useContext(GroupContext)
  if (!group) throw new Error('The screen stands outside of a group')
  return group
}
