import { Icon, platformMargin, Row, space, Text, useIsCramped, useTheme } from 'brindo'
import { StyleSheet } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { initials } from '@/core-services/session/person_names'
import type { PersonRow } from './people_rows'

export function DirectoryPerson({ person, householdNames }: PersonRow) {
  const navigation = useNavigation()
  const { text3 } = useTheme()
  const isCramped = useIsCramped()
  const { name, avatar_url } = person.attributes
  return (
    <Row
      avatar={avatar_url ?? undefined}
      avatarText={initials(person) || [...(name ?? '')][0]}
      title={name}
      titleLines={isCramped ? 2 : 1}
      accessibilityLabel={name}
      accessibilityValue={{ text: householdNames }}
      onPress={() => navigation.navigate('DirectoryProfile', { person_id: person.id })}
      style={styles.row}
    >
      {householdNames ? (
        <Text footnote numberOfLines={1} style={styles.household}>
          <Icon name="house" type="FontAwesome6" style={{ color: text3 }} /> {householdNames}
        </Text>
      ) : null}
    </Row>
  )
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: platformMargin, paddingVertical: space(1) },
  household: { marginTop: space(0.5) },
})
