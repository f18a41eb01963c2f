import { Button, space, Text, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { pluralize } from '@/ui-foundation/pluralize'
import { canAddMembers, type Group } from '../data/records'
import { usePendingCount } from './application_api'

export const ViewGroupApplicationsCard = ({ group }: { group: Group }) =>
  canAddMembers(group) && <PendingCard group={group} />

function PendingCard({ group }: { group: Group }) {
  const navigation = useNavigation()
  const { surface2 } = useTheme()
  const { count, first } = usePendingCount(group.id)
  if (count === 0) return null
  const params = { group_id: group.id, groupName: group.attributes.name }
  const review = () =>
    count === 1 && first
      ? navigation.navigate('GroupApplicationDetail', { ...params, application_id: first.id })
      : navigation.navigate('GroupApplicationsList', params)
  return (
    <View style={[styles.card, { backgroundColor: surface2 }]}>
      <Text style={{ textAlign: 'center' }}>
        You have {pluralize(count, 'pending request')} to join {group.attributes.name}
      </Text>
      <Button
        minor
        text={`Review ${pluralize(count, 'request', false)}`}
        textStyle={{ fontWeight: '700' }}
        onPress={review}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: space(1.5), padding: space(2), marginBottom: space(2), borderRadius: 8 },
})
