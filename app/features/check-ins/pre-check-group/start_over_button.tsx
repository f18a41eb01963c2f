import { useState } from 'react'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { useNavigation } from '@/core-services/app-state/routes'
import { useWrite } from '@/core-services/query-cache/writes'
import { unlessGone } from '@/core-services/requests/request_errors'
import { Alert } from '@/platform/windows/alert'
import { useVisiblePeople } from '../data/households_api'
import { deletePreCheckGroup, type PreCheckGroupData, readPreCheckGroup } from '../data/pre_check_groups_api'
import { ActionRow } from '../parts/action_row'
import { holdsOthers, partOf } from './person_standing'

interface StartOverButtonProps {
  preCheckGroupId: string
  group: PreCheckGroupData
}

type IsVisible = ReturnType<typeof useVisiblePeople>

/** Somebody may have joined since the page was read. */
async function startOver(preCheckGroupId: string, isVisible: IsVisible, onOthers: () => void): Promise<void> {
  const latest = await readPreCheckGroup(preCheckGroupId).catch(unlessGone)
  if (latest && holdsOthers(latest, partOf(latest, isVisible))) {
    onOthers()
    throw new Error('Others are in the pre-check too')
  }
  await deletePreCheckGroup(preCheckGroupId).catch(unlessGone)
}

/** A child would take away what her parents need at the pick-up, without ever seeing whose it is. */
export function StartOverButton({ preCheckGroupId, group }: StartOverButtonProps) {
  const navigation = useNavigation()
  const isVisible = useVisiblePeople()
  const isOthersToo = holdsOthers(group, partOf(group, isVisible))
  const [isOver, setIsOver] = useState(false)
  const deletion = useWrite(
    {
      name: `delete pre-check group ${preCheckGroupId}`,
      send: () => startOver(preCheckGroupId, isVisible, group.refetch),
      ifLost: 'sendAgain',
      // Also for who has gone back meanwhile: the event would lead to the group that is gone.
      thenRead: () => void group.clearPreCheckGroups(),
    },
    () => setIsOver(true),
  )
  useOnceInFront(isOver, () => {
    // Leave first: a page that is still in front would read the group again, and tell that it is gone.
    navigation.popTo('Checkins')
    group.clearPreCheckGroup()
  })
  const ask = () =>
    Alert.alert(
      'Are you sure you want to start over?',
      "Doing so will remove access to today's check-in data in Kirkway for your household devices.",
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Yes, start over', onPress: () => deletion.send() },
      ],
      { cancelable: true },
    )
  if (isOthersToo) return null
  return <ActionRow text="Start over" disabled={deletion.isSending} onPress={ask} />
}
