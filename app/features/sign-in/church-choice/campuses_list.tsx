import { Button, Heading, platformMargin, space, Text } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import type { Resource } from '@/core-services/requests/json_api'
import { ListItem } from '@/ui-foundation/lists/list_item'

interface CampusesListProps {
  campuses: Resource[]
  onSelected: (campus: Resource) => void
  onSelectDifferentChurch: () => void
}

const nameOf = ({ attributes }: Resource): string => attributes['name'] ?? ''

export function CampusesList({ campuses, onSelected, onSelectDifferentChurch }: CampusesListProps) {
  // "Campus 2" comes before "Campus 10".
  const sorted = [...campuses].sort((first, second) =>
    nameOf(first).localeCompare(nameOf(second), undefined, { numeric: true }),
  )
  const selectDifferentChurch = () => {
    AnalyticsManager.logSelectContent('AutoSelectedOrg - Select different church')
    onSelectDifferentChurch()
  }
  return (
    <>
      <Heading level={3} style={styles.heading}>
        Select your campus:
      </Heading>
      <View>
        {sorted.map((campus) => (
          <ListItem key={campus.id} accessibilityRole="button" onPress={() => onSelected(campus)}>
            <ListItem.Content>
              <Text style={styles.name}>{nameOf(campus)}</Text>
              <ListItem.PlatformDisclosure />
            </ListItem.Content>
          </ListItem>
        ))}
      </View>
      <View style={styles.button}>
        <Button plain text="Select a different church" onPress={selectDifferentChurch} />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  heading: { marginHorizontal: platformMargin, marginVertical: space(2) },
  name: { flexShrink: 1 },
  button: { alignItems: 'center', marginTop: space(3) },
})
