// The links and files of a group.
import { churchAddress } from '../../church-site/site_address.ts'
import { Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { type Attributes, refer, type StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { groupOf, ledGroup, myGroup, roleIn } from '../group-discovery/index.ts'
import { groupPath } from './event_view.ts'

/** A link for all members, without a word about it. */
export function addGroupResource(
  { store, clock }: World,
  group: StoredRecord,
  { id, ...given }: Attributes & { id?: string } = {},
): StoredRecord {
  // What the caller gives is spread over these, so each of them can be replaced, and so can the
  // link and the time of change.
  const usual = {
    name: 'Link',
    description: null,
    type: 'LinkResource',
    icon_class: 'link',
    visibility: 'members',
    shared: false,
  }
  return store.add({
    type: 'GroupResource',
    id,
    church: group.church,
    attributes: { ...usual, link_url: 'https://example.com/', updated_at: clock.now().toISOString(), ...given },
    relationships: { group: refer(group) },
  })
}

/**
 * The keys double as icon names. The endings do not overlap, so their order has no effect.
 */
const kinds = { pdf: /\.pdf$/i, image: /\.(jpe?g|png|gif)$/i, song: /\.(mp3|m4a)$/i, video: /\.(mp4|mov)$/i }

/**
 * Switches a resource over to a file as a whole: type, icon and address change together, and
 * link_url is emptied so that no old link remains. "Guide.pdf" gets the icon pdf, while a name
 * with no known ending, such as "notes.docx", gets text.
 */
export const fileAttributes = (filename: string, size: unknown, file_download_url: string) => ({
  type: 'FileResource',
  icon_class: Object.entries(kinds).find(([, ending]) => ending.test(filename))?.[0] ?? 'text',
  link_url: null,
  file_download_url,
  file_attributes: { filename, size },
})

/**
 * Leaders see every resource of the group; others see those whose visibility is exactly 'members'.
 * The list and the single routes both start from here, so they agree on what exists for the asker.
 */
function visibleResources(ask: Ask): StoredRecord[] {
  const group = myGroup(ask)
  const leads = roleIn(ask, group, ask.asker) === 'leader'
  return ask.store
    .owned('GroupResource', 'group', group)
    .filter(({ attributes }) => leads || attributes['visibility'] === 'members')
}

function addressedResource(ask: Ask): StoredRecord {
  // Looked up among the visible ones, so a resource kept for leaders gives a member the same 404
  // as an id that does not exist.
  const resource = visibleResources(ask).find(({ id }) => id === ask.params['resource'])
  if (!resource) throw new Refusal(404, `There is no Resource ${ask.params['resource']}`)
  return resource
}

/** One that the church shares with several groups is changed by its staff alone. */
function managedResource(ask: Ask): StoredRecord {
  ledGroup(ask)
  const resource = addressedResource(ask)
  if (resource.attributes['shared']) throw new Refusal(403, 'The resource is shared with other groups')
  return resource
}

/**
 * Returns just the changes, but judges them merged with what is held. A patch of the description
 * alone therefore passes without sending the name or link again.
 */
function changesOf(ask: Ask, held: Attributes = {}): Attributes {
  // `link` and `file_uuid` are names of the input, not of the record: one is stored as link_url,
  // the other is replaced by the attributes of the file it names.
  const { link, file_uuid, ...given } = ask.input.attributes
  const file = file_uuid ? ask.find('File', String(file_uuid)) : undefined
  // Later spreads win. When a body has both a link and a file, the file's null link_url replaces
  // the link and the resource becomes a file. The time comes last, so the client cannot set it.
  const changes = {
    ...given,
    ...(link !== undefined && { link_url: link }),
    ...(file && fileAttributes(String(file.attributes['name']), file.attributes['size'], `/uploads/files/${file.id}`)),
    updated_at: ask.now().toISOString(),
  }
  const all: Attributes = { ...held, ...changes }
  if (!all['name']) throw new Refusal(422, "can't be blank", 'name')
  // Asks for http or https and no white space anywhere. A link resource whose link is sent as null
  // fails too, since it is tested as the text "null".
  if (all['type'] === 'LinkResource' && !/^https?:\/\/\S+$/.test(String(all['link_url'])))
    throw new Refusal(422, 'is invalid', 'link')
  if (all['type'] === 'FileResource' && !all['file_download_url']) throw new Refusal(422, "can't be blank", 'file')
  return changes
}

const meta = { max_file_size_in_megabytes: 50 }
const resources = `${groupPath}/resources`

export const groupResources: Area = {
  types: {
    GroupResource: {
      called: 'Resource',
      self: '/groups/v2/me/groups/:group/resources/:id',
      links: {
        html: (resource, view) =>
          churchAddress(resource, `/my/groups/${groupOf(view, resource).id}/resources/${resource.id}`, view),
      },
      // Follows the same rule on shared resources as managedResource: not even a leader may manage
      // one. Change both together, or the client will offer what the server refuses.
      attributes: (resource, view) => ({
        abilities: {
          can_manage: !resource.attributes['shared'] && roleIn(view, groupOf(view, resource), view.asker) === 'leader',
        },
      }),
    },
  },
  routes: (on) => {
    on.get(resources, (ask) => ask.list(visibleResources(ask), meta))
    on.get(`${resources}/:resource`, (ask) => ask.show(addressedResource(ask), { meta }))
    on.post(resources, (ask) => ask.show(addGroupResource(ask.world, ledGroup(ask), changesOf(ask)), { status: 201 }))
    on.patch(`${resources}/:resource`, (ask) => {
      // Finds the resource and checks the right to it before the input is judged, and supplies the
      // held attributes that changesOf merges with.
      const resource = managedResource(ask)
      return ask.show(ask.store.change(resource, { attributes: changesOf(ask, resource.attributes) }))
    })
    on.delete(`${resources}/:resource`, (ask) => void ask.store.remove(managedResource(ask)))
  },
}
