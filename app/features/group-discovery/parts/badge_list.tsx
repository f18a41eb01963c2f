import { Badge, space } from 'brindo'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { Campus } from '../data/records'
import { GroupHighlight } from './group_highlight'

export const BadgeList = ({ title, children }: { title: string; children: ReactNode }) => (
  <GroupHighlight title={title}>
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space(0.5) }}>{children}</View>
  </GroupHighlight>
)

export const CampusBadgesList = ({ campuses }: { campuses: Campus[] }) =>
  campuses.length > 0 && (
    <BadgeList title="Campus">
      {campuses.map(({ id, attributes }) => (
        <Badge key={id}>{attributes.name}</Badge>
      ))}
    </BadgeList>
  )
