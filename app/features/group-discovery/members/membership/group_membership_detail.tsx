import { ScrollView, space } from 'brindo'
import { useContext } from 'react'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { useTitle } from '@/app-shell/hooks/use_title'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { relatedId } from '@/core-services/requests/json_api'
import { statusOf } from '@/core-services/requests/request_errors'
import { NotFound } from '@/ui-foundation/empty-states/not_found'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { MemberAttendances } from '../../attendance/member_attendances'
import { GroupContext } from '../../data/group_context'
import { goBack } from '../../data/leaving'
import type { Group } from '../../data/records'
import { PersonInfo, PersonInfoSkeleton } from '../../parts/person_info'
import { Screen } from '../../parts/screen'
import { nameOf } from '../member_list_rules'
import { MemberSettings } from './member_settings'
import { membershipUrl, useMembership } from './membership_api'

export function GroupMembershipDetail({ route }: ScreenProps<'GroupMembershipDetail'>) {
  const { group } = useContext(GroupContext)
  useTitle(group?.attributes.name ?? '')
  if (!group) return null
  const url = membershipUrl(group.id, route.params?.membership_id)
  return (
    <Loaded key={url} loading={<PersonInfoSkeleton />}>
      <MembershipOfUrl group={group} url={url} />
    </Loaded>
  )
}

function MembershipOfUrl({ group, url }: { group: Group; url: string }) {
  const navigation = useNavigation()
  const { data: membership, failure } = useMembership(url)
  useOnceInFront(!membership, () => {
    const onPress = () => goBack(navigation)
    if (statusOf(failure) !== 404) return alertOops('There was a problem loading this page.', failure, onPress)
    uILogAlert({
      title: 'Not Found',
      message: 'You no longer have access to this page',
      buttons: [{ text: 'OK', onPress }],
    })
  })
  if (!membership) return <NotFound />

  const { role, avatar_url, email_address, phone_number, joined_at, abilities } = membership.attributes
  const personId = relatedId(membership, 'person')
  return (
    <Screen>
      <ScrollView contentContainerStyle={{ paddingVertical: space(2) }}>
        <PersonInfo
          name={nameOf(membership)}
          role={role}
          joinedAt={joined_at}
          emailAddress={email_address}
          phoneNumber={phone_number}
        >
          <PersonInfo.HeaderRow>
            <PersonInfo.Avatar url={avatar_url} />
            <PersonInfo.HeaderColumn>
              <PersonInfo.Name />
              <PersonInfo.Subtitle>
                <PersonInfo.JoinedAt />
                <PersonInfo.Leader />
              </PersonInfo.Subtitle>
            </PersonInfo.HeaderColumn>
          </PersonInfo.HeaderRow>
          <PersonInfo.Contact />
        </PersonInfo>
        {abilities?.attendances?.can_index && personId && (
          <MemberAttendances groupId={group.id} personId={personId} joinedAt={joined_at} />
        )}
        <MemberSettings group={group} membership={membership} url={url} />
      </ScrollView>
    </Screen>
  )
}
