import { Avatar, Button, space, Text, useTheme } from 'brindo'
import { Pressable, StyleSheet, View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { initials } from '@/core-services/session/person_names'
import type { PersonDetails } from './detail_sections'
import { DirectoryInfo } from './directory_info'

export function DirectoryHouseholdProfilePerson(details: PersonDetails) {
  const { person } = details
  const navigation = useNavigation()
  const { brand } = useTheme()
  const viewProfile = () => navigation.push('DirectoryProfile', { person_id: person.id })
  return (
    // Not a button for screen readers, which would then not reach those inside it.
    <Pressable accessible={false} tabIndex={-1} onPress={viewProfile} style={styles.row}>
      <Avatar size={56} image={person.attributes.avatar_url ?? undefined} text={initials(person)} />
      <View style={styles.texts}>
        <Text style={styles.name}>{person.attributes.name}</Text>
        <View style={styles.link}>
          <Button
            plain
            adjustsFontSizeToFit
            text="View profile"
            accessibilityLabel={`View profile, ${person.attributes.name}`}
            textStyle={{ color: brand, fontSize: 14 }}
            onPress={viewProfile}
          />
        </View>
        <DirectoryInfo {...details} context="household" />
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space(2) },
  texts: { flex: 1, paddingTop: space(0.5) },
  name: { fontSize: 18, fontWeight: '600' },
  link: { alignItems: 'flex-start' },
})
