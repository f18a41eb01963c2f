import { ScrollView, space, Text } from 'brindo'
import { useContext } from 'react'
import { AVPlayerAwareActionBar } from '@/app-shell/audio-player/av_player_aware_action_bar'
import { useTitle } from '@/app-shell/hooks/use_title'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { useWrite } from '@/core-services/query-cache/writes'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { GroupContext } from '../data/group_context'
import { backToGroup, goBack } from '../data/leaving'
import { canAddMembers } from '../data/records'
import { PersonInfo, PersonInfoSkeleton, PersonSection } from '../parts/person_info'
import { Screen } from '../parts/screen'
import { decisionOn, useApplication } from './application_api'
import { ApplicationApprovalForm } from './application_approval_form'
import { type ApplicationEntry, isDecided } from './application_rules'
import { Unavailable } from './unavailable'

const unavailable = <Unavailable title="We could not load membership request." />

export function GroupApplicationDetail({ route }: ScreenProps<'GroupApplicationDetail'>) {
  const { group } = useContext(GroupContext)
  const applicationId = route.params?.application_id
  useTitle(group?.attributes.name ?? '')
  if (!group || !canAddMembers(group)) return unavailable
  return (
    <Loaded key={applicationId} what="this group" icon="groups" loading={<PersonInfoSkeleton />}>
      <ApplicationOfLink groupId={group.id} applicationId={applicationId} />
    </Loaded>
  )
}

function ApplicationOfLink({ groupId, applicationId }: { groupId: string; applicationId: string | undefined }) {
  const application = useApplication(groupId, applicationId)
  return application ? <Review groupId={groupId} application={application} /> : unavailable
}

function Review({ groupId, application }: { groupId: string; application: ApplicationEntry }) {
  const navigation = useNavigation()
  const decision = useWrite(decisionOn(application, groupId), () => goBack(navigation))
  const person = application.person.attributes
  const { message, approval_status } = application.attributes
  return (
    <Screen>
      <ScrollView contentContainerStyle={{ paddingVertical: space(2) }}>
        <PersonInfo name={person.name} emailAddress={person.email_address} phoneNumber={person.phone_number}>
          <PersonInfo.HeaderRow>
            <PersonInfo.Avatar url={person.avatar_url} />
            <PersonInfo.HeaderColumn>
              <PersonInfo.Name />
            </PersonInfo.HeaderColumn>
          </PersonInfo.HeaderRow>
          <PersonInfo.Contact />
        </PersonInfo>
        {message ? (
          <PersonSection title="Message">
            <Text>{message}</Text>
          </PersonSection>
        ) : null}
      </ScrollView>
      {isDecided(application) ? (
        <AVPlayerAwareActionBar
          message={`${person.name} has already been ${approval_status}`}
          buttonText="View group"
          buttonOnPress={() => backToGroup(navigation, { group_id: groupId, tab: 'members' })}
        />
      ) : (
        <ApplicationApprovalForm person={person} isDeciding={decision.isSending} decide={decision.send} />
      )}
    </Screen>
  )
}
