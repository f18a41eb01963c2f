import { useContext, useEffect, useRef } from 'react'
import { useNavigation } from '@/core-services/app-state/routes'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { type Group, GroupContext, groupsRequestDelete, myGroupBaseUrl, useMyGroups } from '@/features/group-discovery'
import { Alert } from '@/platform/windows/alert'
import { useOneAtATime } from '../parts/writes'

const failure =
  'Uh oh, something went wrong. We could not remove your membership. Please try again, or contact a church administrator'

export function useLeaving(group: Group) {
  const navigation = useNavigation()
  const { clear } = useContext(GroupContext)
  const { refetch: refetchMyGroups } = useMyGroups()
  const { isRunning, run } = useOneAtATime()
  const hasLeft = useRef(false)

  // Forgotten while it is shown, the group would be read again, and "no access" would follow the success.
  useEffect(
    () => () => {
      if (hasLeft.current) setTimeout(clear)
    },
    [clear],
  )

  async function leave() {
    try {
      await groupsRequestDelete(`${myGroupBaseUrl(group.id)}/my_membership`)
    } catch (error) {
      LogManager.warn('groups', 'The group could not be left', { error })
      return Alert.alert('Oops!', failure, [{ text: 'OK' }])
    }
    hasLeft.current = true
    await refetchMyGroups()
    if (navigation.isFocused()) navigation.replace('Groups')
  }

  const askToLeave = () =>
    Alert.alert('Leave Group', `Are you sure you want to leave\n${group.attributes.name}?`, [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Leave', onPress: () => void run(leave) },
    ])
  return { isLeaving: isRunning, askToLeave }
}
