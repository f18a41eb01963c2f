import { useNavigation } from '@/core-services/app-state/routes'
import { useWrite } from '@/core-services/query-cache/writes'
import { unlessGone } from '@/core-services/requests/request_errors'
import { Alert } from '@/platform/windows/alert'
import { deletePreCheckGroup } from '../data/pre_check_groups_api'
import { ActionRow } from '../parts/action_row'

export function StartOverButton({ preCheckGroupId, startOver }: { preCheckGroupId: string; startOver: () => void }) {
  const navigation = useNavigation()
  const deletion = useWrite(
    {
      name: `delete pre-check group ${preCheckGroupId}`,
      send: () => deletePreCheckGroup(preCheckGroupId).catch(unlessGone),
      ifLost: 'sendAgain',
    },
    () => {
      // Leave first: a page that is still in front would read the group again, and tell that it is gone.
      if (navigation.isFocused()) navigation.popTo('Checkins')
      startOver()
    },
  )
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
  return <ActionRow text="Start over" disabled={deletion.isSending} onPress={ask} />
}
