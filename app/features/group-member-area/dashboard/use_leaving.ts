import { useContext, useEffect, useRef, useState } from 'react'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { useNavigation } from '@/core-services/app-state/routes'
import { useReadBehind } from '@/core-services/query-cache/reads'
import { useWrite } from '@/core-services/query-cache/writes'
import { unlessGone } from '@/core-services/requests/request_errors'
import { type Group, GroupContext, groupsRequestDelete, myGroupBaseUrl, myGroups } from '@/features/group-discovery'
import { Alert } from '@/platform/windows/alert'

const failure =
  'Uh oh, something went wrong. We could not remove your membership. Please try again, or contact a church administrator'

/** For the view as a whole: its tabs can be changed while the answer is on its way. */
export function useLeaving(group: Group) {
  const navigation = useNavigation()
  const { clear } = useContext(GroupContext)
  const { refetch: refetchMyGroups } = useReadBehind(myGroups, { refetchOnMount: false })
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

  const leaving = useWrite(
    {
      name: `leave group ${group.id}`,
      async send() {
        await groupsRequestDelete(`${myGroupBaseUrl(group.id)}/my_membership`).catch(unlessGone)
        hasLeft.current = true
        if (!isShown.current) clear()
      },
      ifLost: 'sendAgain',
      failure,
      thenRead: refetchMyGroups,
    },
    () => setIsOver(true),
  )

  const askToLeave = () =>
    Alert.alert('Leave Group', `Are you sure you want to leave\n${group.attributes.name}?`, [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Leave', onPress: () => leaving.send() },
    ])
  return { isLeaving: leaving.isSending, askToLeave }
}
