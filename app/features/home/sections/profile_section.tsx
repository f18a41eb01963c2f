import { Heading, Icon, space, Text, useTheme } from 'brindo'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { ProfileAvatar } from '@/ui-foundation/headers/profile_avatar'
import { ListSegment } from '@/ui-foundation/lists/list_segment'

export function ProfileHeaderSection() {
  const navigation = useNavigation()
  const { iconContrastLow } = useTheme()
  const firstName = useCurrentPerson().attributes?.['first_name'] ?? ''
  return (
    <TouchableOpacity
      accessibilityRole="link"
      accessibilityLabel="My profile and settings"
      onPress={() => navigation.navigate('Profile')}
    >
      <ListSegment variant="card" listItemsStyle={styles.row}>
        <ProfileAvatar size={space(7)} />
        <View style={styles.texts}>
          <Heading level={1}>{`Hello, ${firstName}!`}</Heading>
          <Text footnote>My profile and settings</Text>
        </View>
        <Icon name="general.rightChevron" size={16} style={{ color: iconContrastLow }} />
      </ListSegment>
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space(2) },
  texts: { flex: 1 },
})
