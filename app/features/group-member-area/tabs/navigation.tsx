import type { NavigationAction, NavigationState } from '@react-navigation/native'
import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { useTitle } from '@/app-shell/hooks/use_title'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { FullGroupMembers, GroupContextProvider } from '@/features/group-discovery'
import { createNativeStackNavigator } from '@/platform/navigation/stacks'
import { Arrival } from '@/ui-foundation/use_arrival'
import { GroupDashboard } from '../dashboard/group_dashboard'
import { useLeaving } from '../dashboard/use_leaving'
import { FullGroupEventsList } from '../events/full_group_events_list'
import { useGroup } from '../parts/use_group'
import { FullGroupResources } from '../resources/full_group_resources'
import { GroupDetailTabs } from './group_detail_tabs'
import { screenOfTab, type TabRoutes } from './tab_rules'

const Stack = createNativeStackNavigator<TabRoutes>()

type Opening = { params: ScreenProps<'GroupDetailMemberTab'>['route']['params'] }

/** A group as its members see it. Its failures go to the boundary that every screen has. */
export const GroupDetailMemberStack = ({ route }: ScreenProps<'GroupDetailMemberTab'>) => (
  <GroupContextProvider>
    <Tabs params={route.params} />
  </GroupContextProvider>
)

function Tabs({ params }: Opening) {
  const group = useGroup()
  useTitle(group.attributes.name)
  const leaving = useLeaving(group)
  // The tab bar finds its tab by the paths of these screens.
  const initialParams = { group_id: group.id }
  return (
    <Stack.Navigator
      initialRouteName={screenOfTab(params?.tab)}
      screenOptions={{ animation: 'none', header: (props) => <GroupDetailTabs {...props} /> }}
      screenLayout={({ children }) => (
        <>
          <Arrival />
          {children}
        </>
      )}
      layout={({ state, navigation, children }) => (
        <FollowsLinks params={params} state={state} dispatch={navigation.dispatch}>
          {children}
        </FollowsLinks>
      )}
    >
      <Stack.Screen name="GroupDetailMemberDashboard" initialParams={initialParams}>
        {() => <GroupDashboard {...leaving} />}
      </Stack.Screen>
      <Stack.Screen name="GroupDetailMemberEvents" component={FullGroupEventsList} initialParams={initialParams} />
      <Stack.Screen name="GroupDetailMemberResources" component={FullGroupResources} initialParams={initialParams} />
      <Stack.Screen name="GroupDetailMemberMembers" component={FullGroupMembers} initialParams={initialParams} />
    </Stack.Navigator>
  )
}

interface FollowsLinksProps extends Opening {
  state: NavigationState<TabRoutes>
  dispatch: (action: NavigationAction) => void
  children: ReactNode
}

/** A link to the open view only changes its parameters. A key wouldn't do: the outer route keeps the tabs' state. */
function FollowsLinks({ params, state, dispatch, children }: FollowsLinksProps) {
  const { id: group_id } = useGroup()
  const show = useEffectEvent((tab: string | undefined) => {
    const name = screenOfTab(tab)
    const shown = state.routes[state.index]
    if (shown?.name === name && shown.params?.group_id === group_id) return
    dispatch({ type: 'RESET', payload: { index: 0, routes: [{ name, params: { group_id } }] } })
  })
  useEffect(() => show(params?.tab), [params])
  return children
}
