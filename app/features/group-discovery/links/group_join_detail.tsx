import type { ScreenProps } from '@/core-services/app-state/routes'
import { carryOut, tellFailure, type Write } from '@/core-services/query-cache/writes'
import { ofType } from '@/core-services/requests/json_api'
import { statusOf } from '@/core-services/requests/request_errors'
import { Alert } from '@/platform/windows/alert'
import { idSegment } from '../data/addresses'
import { fetchStandings, rereadMyGroups } from '../data/group_reads'
import { groupsRequestPost } from '../data/groups_requests'
import type { Group } from '../data/records'
import { publicPageOf } from '../data/slugs'
import { TokenScreen } from './token_screen'

interface Joined {
  isMember: boolean
  group: Pick<Group, 'id' | 'attributes'> | undefined
}

const joiningWith = (token: string | undefined): Omit<Write<void, Joined>, 'name'> => ({
  async send() {
    const path = `/groups/v2/expirable_tokens/${idSegment(token)}/apply?include=group&fields[Group]=kirkway_web_url`
    const { data, included } = await groupsRequestPost(path, { data: { attributes: { token } } })
    return { isMember: data?.type === 'Membership', group: ofType(included, 'Group')[0] }
  },
  // A token doesn't tell its group: it is the one that is new.
  async ifLost() {
    const before = await fetchStandings().catch(() => undefined)
    return async () => {
      if (!before) throw new Error('The groups were not known before')
      const [added] = [...(await fetchStandings())].filter(([id]) => !before.has(id))
      return added && { isMember: added[1] === 'member', group: { id: added[0], attributes: {} } }
    }
  },
  failure: (error) =>
    statusOf(error) === 422
      ? 'You have already applied or are already a part of this group.'
      : "You couldn't be added to the group",
})

type Outcome = Joined | { error: unknown }

export function GroupJoinDetail({ route, navigation }: ScreenProps<'GroupJoinDetail'>) {
  const token = route.params?.token_id
  const showHome = () => navigation.reset({ index: 0, routes: [{ name: 'Groups' }] })

  async function send(): Promise<Outcome> {
    const outcome = await carryOut(joiningWith(token), undefined).catch((error) => ({ error }))
    // Also after a failure: the service may have got it.
    rereadMyGroups()
    return outcome
  }

  function report(outcome: Outcome) {
    if ('error' in outcome) return tellFailure(joiningWith(token), outcome.error, showHome)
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
