import { useEffect } from 'react'
import { useNavigation } from '@/core-services/app-state/routes'
import { formatName, track } from '@/core-services/monitoring/product_analytics'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { BlankStateButton } from '@/ui-foundation/empty-states/blank_state_button'
import { Screen } from './screen'

export function GroupNotFound({ message = 'This group is currently unavailable' }: { message?: string }) {
  const navigation = useNavigation()
  useEffect(() => {
    const route = navigation.getState()?.routes.at(-1)
    if (route) track(`404 | ${formatName(route.name)}`, 'Not found', { ...route.params })
  }, [navigation])
  return (
    <Screen>
      <BlankState iconName="groups" message={message}>
        <BlankStateButton text="View all groups" onPress={() => navigation.replace('Groups')} />
      </BlankState>
    </Screen>
  )
}
