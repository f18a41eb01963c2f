import type { ScreenProps } from '@/core-services/app-state/routes'
import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { ofType } from '@/core-services/requests/json_api'
import { statusOf } from '@/core-services/requests/request_errors'
import { Alert } from '@/platform/windows/alert'
import { idSegment } from '../data/addresses'
import { useMyGroupsInvalidation } from '../data/group_reads'
import { groupsRequestPost } from '../data/groups_requests'
import type { Group } from '../data/records'
import { publicPageOf } from '../data/slugs'
import { TokenScreen } from './token_screen'

type Outcome = { isMember: boolean; group: Group | undefined } | { error: unknown }

async function applyToken(token: string | undefined): Promise<Outcome> {
  try {
    const path = `/groups/v2/expirable_tokens/${idSegment(token)}/apply?include=group&fields[Group]=kirkway_web_url`
    const { data, included } = await groupsRequestPost(path, { data: { attributes: { token } } })
    return { isMember: data?.type === 'Membership', group: ofType(included, 'Group')[0] }
  } catch (error) {
    return { error }
  }
}

export function GroupJoinDetail({ route, navigation }: ScreenProps<'GroupJoinDetail'>) {
  const token = route.params?.token_id
  const invalidateMyGroups = useMyGroupsInvalidation()
  const showHome = () => navigation.reset({ index: 0, routes: [{ name: 'Groups' }] })

  async function send() {
    const outcome = await applyToken(token)
    // Also after a failure: the service may have got it.
    invalidateMyGroups()
    return outcome
  }

  function report(outcome: Outcome) {
    if ('error' in outcome) {
      const isRepeated = statusOf(outcome.error) === 422
      const message = isRepeated
        ? 'You have already applied or are already a part of this group.'
        : "You couldn't be added to the group"
      return alertOops(message, outcome.error, showHome)
    }
    const { isMember, group } = outcome
    if (isMember) {
      const showGroup = () =>
        navigation.reset({ index: 0, routes: [{ name: 'GroupDetailMemberStack', params: { group_id: group?.id } }] })
      return Alert.alert('Success!', "You've joined the group!", [
        { text: 'OK', onPress: group ? showGroup : showHome },
      ])
    }
    if (!group) return showHome()
    navigation.reset({
      index: 1,
      routes: [{ name: 'Groups' }, { name: 'GroupDetailNonMember', params: publicPageOf(group) }],
    })
  }

  return <TokenScreen key={token} send={send} report={report} />
}
