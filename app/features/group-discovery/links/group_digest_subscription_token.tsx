import type { ScreenProps } from '@/core-services/app-state/routes'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { carryOut, type Write } from '@/core-services/query-cache/writes'
import { Request } from '@/core-services/signed-requests/request'
import { type DigestOutcome, outcomeOfFailure, outcomeOfReply } from './digest_outcome'
import { TokenScreen } from './token_screen'

export function GroupDigestSubscriptionToken({ route, navigation }: ScreenProps<'GroupDigestSubscriptionToken'>) {
  const token = route.params?.token
  const change: Pick<Write<void>, 'send' | 'ifLost'> = {
    send: () => Request.post('/groups/v2/group_digest_subscription', { data: { attributes: { token } } }),
    ifLost: 'sendAgain',
  }
  const send = () => carryOut(change, undefined).then(outcomeOfReply, outcomeOfFailure)

  function report({ title, message, groupId }: DigestOutcome) {
    if (!groupId) {
      // Not `navigate`: Back would meet this screen's loader.
      return uILogAlert({
        type: 'error',
        title,
        message,
        buttons: [{ text: 'OK', onPress: () => navigation.popTo('Groups') }],
      })
    }
    const showGroup = () =>
      navigation.reset({
        index: 1,
        routes: [{ name: 'Groups' }, { name: 'GroupDetailMemberStack', params: { group_id: groupId } }],
      })
    uILogAlert({ type: 'info', title, message, buttons: [{ text: 'Ok, got it', onPress: showGroup }] })
  }

  return <TokenScreen key={token} send={send} report={report} />
}
