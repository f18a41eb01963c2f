import { useContext, useEffect, useRef, useState } from 'react'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { useOneAtATime } from '@/app-shell/hooks/use_one_at_a_time'
import { useNavigation } from '@/core-services/app-state/routes'
import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { type Group, GroupContext, groupsRequestDelete, myGroupBaseUrl, useMyGroups } from '@/features/group-discovery'
import { Alert } from '@/platform/windows/alert'

const failure =
  'Uh oh, something went wrong. We could not remove your membership. Please try again, or contact a church administrator'

/** For the view as a whole: its tabs can be changed while the answer is on its way. */
export function useLeaving(group: Group) {
  const navigation = useNavigation()
  const { clear } = useContext(GroupContext)
  const { refetch: refetchMyGroups } = useMyGroups()
  const { isRunning, run } = useOneAtATime()
  const hasLeft = useRef(false)
  const isShown = useRef(true)
  const [isOver, setIsOver] = useState(false)
  useOnceInFront(isOver, () => navigation.replace('Groups'))

  // Forgotten while it is shown, the group would be read again, and "no access" would follow the success.
  useEffect(() => {
    isShown.current = true
    return () => {
      isShown.current = false
      if (hasLeft.current) setTimeout(clear)
    }
  }, [clear])

  async function leave() {
    try {
      await groupsRequestDelete(`${myGroupBaseUrl(group.id)}/my_membership`)
    } catch (error) {
      return alertOops(failure, error)
    }
    hasLeft.current = true
    if (!isShown.current) clear()
    await refetchMyGroups()
    setIsOver(true)
  }

  const askToLeave = () =>
    Alert.alert('Leave Group', `Are you sure you want to leave\n${group.attributes.name}?`, [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Leave', onPress: () => void run(leave) },
    ])
  return { isLeaving: isRunning, askToLeave }
}
