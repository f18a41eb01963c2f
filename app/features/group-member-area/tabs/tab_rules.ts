import { useNavigation } from '@react-navigation/native'
import type { NativeStackNavigationProp } from '@react-navigation/native-stack'
import type { Group } from '@/features/group-discovery'

type TabName = `GroupDetailMember${'Dashboard' | 'Events' | 'Resources' | 'Members'}`
export type TabRoutes = Record<TabName, { group_id: string }>

export const useTabNavigation = () => useNavigation<NativeStackNavigationProp<TabRoutes>>()

/** By the word for it in a link. */
export function screenOfTab(tab: string | undefined): TabName {
  if (tab === 'events') return 'GroupDetailMemberEvents'
  if (tab === 'members') return 'GroupDetailMemberMembers'
  return tab === 'resources' ? 'GroupDetailMemberResources' : 'GroupDetailMemberDashboard'
}

export interface Tab {
  routeName: TabName
  label: string
}

export function subnavigationItems({ attributes }: Group): Tab[] {
  const seesOnlyLeaders = attributes.members_are_confidential && !attributes.abilities?.can_manage
  return [
    { routeName: 'GroupDetailMemberDashboard', label: 'Dashboard' },
    { routeName: 'GroupDetailMemberEvents', label: 'Events' },
    { routeName: 'GroupDetailMemberResources', label: 'Resources' },
    { routeName: 'GroupDetailMemberMembers', label: seesOnlyLeaders ? 'Leaders' : 'Members' },
  ]
}
