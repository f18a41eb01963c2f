import { Avatar, space, Text } from 'brindo'
import { StyleSheet, TouchableOpacity } from 'react-native'
import { initials } from '@/core-services/session/person_names'
import type { Profile } from './profile_records'

interface ContactInfoItemProps {
  contact: Profile
  onPress: (contact: Profile) => void
}

export function ContactInfoItem({ contact, onPress }: ContactInfoItemProps) {
  const { first_name, last_name, avatar_url } = contact.attributes
  const name = `${first_name} ${last_name}`
  // The service's drawings are meant for browsers.
  const photo = avatar_url?.endsWith('svg') ? undefined : (avatar_url ?? undefined)
  return (
    <TouchableOpacity
      accessibilityLabel={`Contact ${name}`}
      accessibilityRole="button"
      onPress={() => onPress(contact)}
      style={styles.row}
    >
      <Avatar size={56} image={photo} text={initials(contact)} />
      <Text numberOfLines={2} style={styles.name}>
        {name}
      </Text>
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space(2), paddingVertical: space(1) },
  name: { flex: 1, fontWeight: '700' },
})
