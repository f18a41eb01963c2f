import { FlashList } from '@shopify/flash-list'
import { Button, platformMargin, RowGroupHeader, space, Text } from 'brindo'
import { View } from 'react-native'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { useNavigation } from '@/core-services/app-state/routes'
import {
  FullGroupSortModal,
  GroupDetailSkeleton,
  Screen,
  SortButton,
  useDeferredSortBy,
} from '@/features/group-discovery'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { useSheet } from '@/ui-foundation/modal/sheet'
import { offerActions } from '@/ui-foundation/offer_actions'
import { pagedList } from '../parts/lists'
import { useGroup } from '../parts/use_group'
import { DeleteResourceModal } from './delete_resource_modal'
import { EditResourceModal, NewResourceModal } from './form/resource_form_modal'
import { useResourceOpener, ViewerModal } from './group_resource_viewer'
import { type GroupResource, type ResourceType, refetchResources, useGroupResources } from './resource_api'
import { ResourceRow } from './resource_row'

const sortOptions = [
  { label: 'Name', value: 'name' },
  { label: 'Last Updated', value: '-updated_at' },
]

export const FullGroupResources = () => (
  <Screen>
    <Loaded loading={<GroupDetailSkeleton member graphic="square" />}>
      <Resources />
    </Loaded>
  </Screen>
)

function Resources() {
  const navigation = useNavigation()
  const group = useGroup()
  const [sortBy, setSortBy] = useDeferredSortBy('groups.resources.sortBy', 'name', sortOptions)
  const { pages, maxFileSize } = useGroupResources(group, sortBy)
  const sortSheet = useModal()
  // Also after a change that has failed: the service may have got it.
  const adding = useSheet<ResourceType>(refetchResources)
  const editing = useSheet<GroupResource>(refetchResources)
  const deleting = useSheet<GroupResource>(refetchResources)
  const { viewer, show } = useResourceOpener()
  const canAdd = group.attributes.abilities?.resources?.can_create

  function offerMenu(resource: GroupResource) {
    const changes = [
      { label: 'Edit resource', action: () => editing.open(resource) },
      { label: 'Delete resource...', destructive: true, action: () => deleting.open(resource) },
    ]
    offerActions([
      { label: 'Go to file', action: () => show(resource) },
      ...(resource.attributes.abilities?.can_manage ? changes : []),
    ])
  }
  const headerButtons = (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: space(2) }}>
      <SortButton isDefaultOrderSelected={sortBy === 'name'} onPress={sortSheet.open} />
      {canAdd && <NewResourceButton text="Add" onPress={adding.open} />}
    </View>
  )
  return (
    <>
      {pages.records.length === 0 ? (
        <NoResources onAdd={canAdd ? adding.open : undefined} />
      ) : (
        <FlashList
          {...pagedList(pages)}
          data={pages.records}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => (
            <ResourceRow
              group={group}
              resource={item}
              subtitle={item.attributes.description || undefined}
              subtitleLines={1}
              style={{ paddingVertical: space(1) }}
              onPress={() => navigation.navigate('GroupResourceDetail', { group_id: group.id, resource_id: item.id })}
              onLongPress={() => offerMenu(item)}
            />
          )}
          ListHeaderComponent={
            <RowGroupHeader title="Resources" buttonComponent={headerButtons} style={{ marginBottom: space(1) }} />
          }
          contentContainerStyle={{ padding: platformMargin }}
        />
      )}
      <FullGroupSortModal sheet={sortSheet} options={sortOptions} selectedValue={sortBy} onSelect={setSortBy} />
      <NewResourceModal sheet={adding} group={group} maxFileSize={maxFileSize} onSave={refetchResources} />
      <EditResourceModal sheet={editing} maxFileSize={maxFileSize} onSave={refetchResources} />
      <DeleteResourceModal sheet={deleting} groupName={group.attributes.name} onDelete={refetchResources} />
      <ViewerModal sheet={viewer} />
    </>
  )
}

const NoResources = ({ onAdd }: { onAdd: ((type: ResourceType) => void) | undefined }) => (
  <BlankState solid iconName="general#generic-file" message="No resources">
    {onAdd && (
      <>
        <Text footnote style={{ marginVertical: space(2), textAlign: 'center' }}>
          Add a URL, image, or file that either all group members or only fellow leaders can view.
        </Text>
        <NewResourceButton text="Add resource" onPress={onAdd} />
      </>
    )}
  </BlankState>
)

function NewResourceButton({ text, onPress }: { text: string; onPress: (type: ResourceType) => void }) {
  const offer = () =>
    offerActions([
      { label: 'Add a link', action: () => onPress('LinkResource') },
      { label: 'Add a file', action: () => onPress('FileResource') },
    ])
  return <Button minor secondary icon="general#plus" text={text} onPress={offer} />
}
