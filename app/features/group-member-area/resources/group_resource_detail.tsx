import { platformMargin, ScrollView } from 'brindo'
import { AVPlayerAwareActionBar } from '@/app-shell/audio-player/av_player_aware_action_bar'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { useTitle } from '@/app-shell/hooks/use_title'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { useCurrentOrganization } from '@/core-services/session/session_context'
import { GroupHighlight, Screen } from '@/features/group-discovery'
import { Alert } from '@/platform/windows/alert'
import { emailChurch } from '@/ui-foundation/contact/email_church'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { useSheet } from '@/ui-foundation/modal/sheet'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { GroupActions } from '../parts/group_actions'
import { shareLink } from '../parts/share_link'
import { SkeletonLoader } from '../parts/skeleton_loader'
import { useGroup } from '../parts/use_group'
import { DeleteResourceModal } from './delete_resource_modal'
import { EditResourceModal } from './form/resource_form_modal'
import { useResourceOpener, ViewerModal } from './group_resource_viewer'
import { clearResources, type GroupResource, refetchResources, useResource } from './resource_api'
import { ResourceRow } from './resource_row'

export const GroupResourceDetail = ({ route: { params } }: ScreenProps<'GroupResourceDetail'>) => (
  <Screen>
    <Loaded
      key={params?.resource_id}
      what="this resource"
      icon="general#outlined-generic-file"
      loading={<SkeletonLoader />}
    >
      <ResourceOfId resourceId={params?.resource_id} />
    </Loaded>
  </Screen>
)

function ResourceOfId({ resourceId }: { resourceId: string | undefined }) {
  const navigation = useNavigation()
  const group = useGroup()
  const { resource, maxFileSize, refetch } = useResource(group.id, resourceId)
  useTitle((resource && (resource.attributes.name || 'Resource')) ?? '')
  useOnceInFront(!resource, () => {
    Alert.alert('We could not load this resource.')
    navigation.replace('Groups')
  })
  if (!resource) return null

  const { description } = resource.attributes
  return (
    <>
      <SetSystemBarsStyles scenario="default" hideStatusBar={false} />
      <ScrollView contentContainerStyle={{ padding: platformMargin }}>
        <ResourceRow group={group} resource={resource} />
        {description ? <GroupHighlight title="Description" description={description} /> : null}
        {group.attributes.abilities?.can_manage &&
          (resource.attributes.abilities?.can_manage ? (
            <ManagerActions resource={resource} maxFileSize={maxFileSize} onEdited={refetch} />
          ) : (
            <ContactAction />
          ))}
      </ScrollView>
      <ViewResourceActionBar resource={resource} />
    </>
  )
}

function ManagerActions({
  resource,
  maxFileSize,
  onEdited,
}: {
  resource: GroupResource
  maxFileSize: number
  onEdited: () => void
}) {
  const navigation = useNavigation()
  const group = useGroup()
  const refresh = () => {
    onEdited()
    refetchResources()
  }
  // Also after a change that has failed: the service may have got it.
  const editing = useSheet<GroupResource>(refresh)
  const deleting = useSheet<GroupResource>(refetchResources)
  const link = { url: resource.links?.['html'], name: resource.attributes.name ?? undefined }
  const deleted = () => {
    clearResources()
    if (navigation.isFocused()) navigation.replace('GroupDetailMemberTab', { group_id: group.id, tab: 'resources' })
  }
  return (
    <>
      <GroupActions>
        <GroupActions.Action label="Share resource" onPress={() => shareLink(link, 'Share Groups Resource')} />
        <GroupActions.Action label="Edit resource" onPress={() => editing.open(resource)} />
        <GroupActions.Action destructive label="Delete resource" onPress={() => deleting.open(resource)} />
      </GroupActions>
      <EditResourceModal sheet={editing} maxFileSize={maxFileSize} onSave={refresh} />
      <DeleteResourceModal sheet={deleting} groupName={group.attributes.name} onDelete={deleted} />
    </>
  )
}

function ContactAction() {
  const address: string | undefined = useCurrentOrganization().attributes?.['contact_email']
  if (!address) return null
  return (
    <GroupActions>
      <GroupActions.Action label="Contact administrator" onPress={() => emailChurch(address, 'help')} />
    </GroupActions>
  )
}

function ViewResourceActionBar({ resource }: { resource: GroupResource }) {
  const { viewer, isOpening, show } = useResourceOpener()
  return (
    <>
      <AVPlayerAwareActionBar
        infoText={`This ${resource.attributes.type === 'FileResource' ? 'file' : 'link'} will open in your default browser.`}
        buttonText="View resource"
        disabled={isOpening}
        buttonOnPress={() => show(resource)}
      />
      <ViewerModal sheet={viewer} />
    </>
  )
}
