import { Badge, Row, type RowProps, space } from 'brindo'
import { View } from 'react-native'
import type { Group } from '@/features/group-discovery'
import type { GroupResource } from './resource_api'

const icons = new Map([
  ['image', 'general#outlined-image-file'],
  ['song', 'general#outlined-music-file'],
  ['video', 'general#outlined-video-file'],
  ['pdf', 'general#outlined-pdf-file'],
  ['link', 'general#link'],
])

const iconFor = (iconClass = '') => icons.get(iconClass) ?? 'general#outlined-text-file'

export function ResourceRow({ group, resource, ...row }: RowProps & { group: Group; resource: GroupResource }) {
  const { name, icon_class, shared, visibility } = resource.attributes
  const badges = [
    shared && group.attributes.abilities?.can_manage && 'Shared',
    visibility === 'leaders' && 'Leader only',
  ].filter((badge) => typeof badge === 'string')
  return (
    <Row icon={iconFor(icon_class)} iconWrapperStyle={{ alignSelf: 'flex-start' }} title={name || undefined} {...row}>
      {badges.length > 0 && (
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space(1), marginTop: space(0.5) }}>
          {badges.map((badge) => (
            <Badge key={badge}>{badge}</Badge>
          ))}
        </View>
      )}
    </Row>
  )
}
