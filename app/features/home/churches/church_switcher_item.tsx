import { space, Text } from 'brindo'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { SavedSession } from '@/core-services/session/saved_sessions'
import { useCurrentOrganization, useCurrentPerson } from '@/core-services/session/session_context'
import { ListItem } from '@/ui-foundation/lists/list_segment'
import { readSession } from './church_choices'
import { OrgAvatar } from './org_avatar'

interface ChurchSwitcherItemProps {
  sessionKey: string
  onLogout: () => void
  onSwitchChurch: () => void
}

export function ChurchSwitcherItem({ sessionKey, onLogout, onSwitchChurch }: ChurchSwitcherItemProps) {
  const currentPerson = useCurrentPerson()
  const currentOrg = useCurrentOrganization()
  const [session, setSession] = useState<SavedSession>()
  useEffect(() => void readSession(sessionKey).then(setSession), [sessionKey])
  if (!session) return null

  const { org, person } = session
  // A person has one login to a church, whichever campus they have changed to since it was read.
  const isInUse = person.id === currentPerson.id && org.id === currentOrg.id
  return (
    <ListItem accessibilityRole="button" onPress={isInUse ? onLogout : onSwitchChurch}>
      <ListItem.Content style={styles.row}>
        <OrgAvatar org={org} loggedIn={isInUse} />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.name}>
            {org.attributes['name']}
          </Text>
          <Text footnote>{person.attributes['name']}</Text>
        </View>
        <ListItem.PlatformDisclosure />
      </ListItem.Content>
    </ListItem>
  )
}

const styles = StyleSheet.create({
  row: { gap: space(2), paddingVertical: space(1.5) },
  texts: { flex: 1 },
  name: { fontWeight: '600' },
})
