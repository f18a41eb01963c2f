import { forget, readShownAgain } from '@/core-services/query-cache/held_answers'
import { newRecordIn } from '@/core-services/query-cache/new_record'
import { usePages, useRead } from '@/core-services/query-cache/reads'
import { refusalOr, type Write } from '@/core-services/query-cache/writes'
import { type AnyAttributes, isResource, type Resource } from '@/core-services/requests/json_api'
import { unlessGone } from '@/core-services/requests/request_errors'
import {
  type Group,
  groupLink,
  groupsRequest,
  groupsRequestDelete,
  groupsRequestPatch,
  groupsRequestPost,
  idSegment,
  myGroupBaseUrl,
} from '@/features/group-discovery'
import { addressOf } from '../events/event_records'
import { withAttributes } from '../parts/writes'

export type ResourceType = 'LinkResource' | 'FileResource'

/** Those of a list have no type, link or file. */
export interface ResourceAttributes {
  name?: string | null
  description?: string | null
  type?: ResourceType
  icon_class?: string
  visibility?: 'members' | 'leaders'
  link_url?: string | null
  file_download_url?: string | null
  file_attributes?: { filename?: string; size?: number | string } | null
  shared?: boolean
  abilities?: { can_manage?: boolean } | null
}

export type GroupResource = Resource<ResourceAttributes>

const rootKey = 'groupResources'

type TypedIn = 'type' | 'name' | 'description' | 'visibility'
export type ResourceInput = { [Name in TypedIn]: ResourceAttributes[Name] | undefined } & {
  link?: string | undefined
  file_uuid?: string | undefined
}

const failure = refusalOr("Something went wrong and your resource wasn't saved. Please try again.")

const change = (resource: GroupResource, input: Partial<ResourceInput>) =>
  groupsRequestPatch(addressOf(resource), withAttributes(input))

export const resourceAddition = (group: Group): Write<ResourceInput, GroupResource> => ({
  name: `add a resource to group ${group.id}`,
  send: (input, made) =>
    made ? change(made, input) : groupsRequestPost(groupLink(group, 'resources'), withAttributes(input)),
  ifLost: ({ name }) =>
    newRecordIn<GroupResource>(
      () => groupsRequest(`${groupLink(group, 'resources')}?sort=-updated_at&fields[Resource]=name`),
      ({ attributes }) => attributes.name === name,
    ),
  failure,
})

/** Another leader may have changed the rest meanwhile. */
function changedFrom(
  { attributes }: GroupResource,
  { type, file_uuid, ...input }: ResourceInput,
): Partial<ResourceInput> {
  const held = { ...attributes, link: attributes.link_url }
  const names = Object.keys(input) as (keyof typeof input)[]
  const changed = names.filter((name) => input[name] !== held[name]).map((name) => [name, input[name]])
  return { type, file_uuid, ...Object.fromEntries(changed) }
}

export const resourceChange = (resource: GroupResource): Write<ResourceInput, GroupResource> => ({
  name: `change resource ${resource.id}`,
  send: (input) => change(resource, changedFrom(resource, input)),
  ifLost: 'sendAgain',
  failure,
})

export const resourceDeletion = (resource: GroupResource | undefined): Write<void> => ({
  name: `delete resource ${resource?.id}`,
  send: () => groupsRequestDelete(addressOf(resource ?? {})).catch(unlessGone),
  ifLost: 'sendAgain',
  failure: 'We were unable to delete this resource. Please try again.',
})

const maxFileSizeOf = (meta: AnyAttributes | undefined): number =>
  (meta?.['max_file_size_in_megabytes'] ?? 50) * 1024 * 1024

/** Reads the list that is shown again, in place, and forgets the other orders. */
export const refetchResources = () => void readShownAgain([rootKey])

export const clearResources = () => void forget([rootKey])

export function useGroupResources(group: Group, sort: string) {
  const pages = usePages<GroupResource>(
    {
      rootKey,
      path: groupLink(group, 'resources'),
      params: { sort, 'fields[Resource]': 'icon_class,name,description,shared,visibility,abilities' },
    },
    { refetchOnMount: false, staleTime: 5000, refetchOnWindowFocus: false },
  )
  return { pages, maxFileSize: maxFileSizeOf(pages.meta) }
}

const fields = 'name,description,icon_class,visibility,type,file_download_url,link_url,shared,abilities,file_attributes'

/** None for a resource that the person may not see. */
export function useResource(groupId: string, resourceId: string | undefined) {
  const path = `${myGroupBaseUrl(groupId)}/resources/${idSegment(resourceId)}?fields[Resource]=${fields}`
  const { data, meta, refetch } = useRead<GroupResource | null>(path, { refused: null })
  return { resource: isResource(data) ? data : undefined, maxFileSize: maxFileSizeOf(meta), refetch }
}
