import { Icon, platformMargin, space, Text, useFontScale, useTheme } from 'brindo'
import { ScrollView, StyleSheet, TouchableOpacity } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import { Modal } from '@/ui-foundation/modal/modal'
import { useGroupTypes } from '../data/group_reads'
import type { GroupType } from '../data/records'
import { toggled } from './filter_rules'
import { useGroupTypeDetail } from './group_type_context'

type PickerProps = { isVisible: boolean; close: () => void }

export function GroupTypePicker({ isVisible, close }: PickerProps) {
  const navigation = useNavigation()
  const { groupType: current } = useGroupTypeDetail()
  const { data: groupTypes = [] } = useGroupTypes()
  const choose = ({ id, attributes }: GroupType) => {
    close()
    navigation.navigate('GroupTypeDetail', { group_type_slug: attributes.slug ?? id })
  }
  return (
    <Modal visible={isVisible} onClose={close}>
      <Modal.Header title="Select group type" />
      <Modal.Content>
        <ScrollView>
          {groupTypes.map((type) => (
            <ModalListItem
              key={type.id}
              kind="radio"
              title={type.attributes.name}
              isSelected={type.id === current.id}
              onPress={() => choose(type)}
            />
          ))}
        </ScrollView>
      </Modal.Content>
    </Modal>
  )
}

/** Every tap counts at once. */
export function CampusPicker({ isVisible, close }: PickerProps) {
  const { campuses, selectedCampusIds, applyFilters } = useGroupTypeDetail()
  const clear = () => {
    applyFilters({ selectedCampusIds: [] })
    close()
  }
  return (
    <Modal visible={isVisible} onClose={close}>
      <Modal.Header
        title="Select campuses"
        leftText="Clear"
        closeModalHandler={clear}
        headerRight={<Modal.HeaderDoneButton onPress={close}>Done</Modal.HeaderDoneButton>}
      />
      <Modal.Content>
        <ScrollView>
          {campuses.map(({ id, attributes }) => (
            <ModalListItem
              key={id}
              kind="checkbox"
              title={attributes.name}
              isSelected={selectedCampusIds.includes(id)}
              onPress={() => applyFilters({ selectedCampusIds: toggled(selectedCampusIds, id) })}
            />
          ))}
        </ScrollView>
      </Modal.Content>
    </Modal>
  )
}

interface ModalListItemProps {
  kind: 'radio' | 'checkbox'
  title: string | undefined
  isSelected: boolean
  onPress: () => void
}

function ModalListItem({ kind, title, isSelected, onPress }: ModalListItemProps) {
  const { emerald } = useTheme()
  const scale = useFontScale(2)
  return (
    <>
      <TouchableOpacity accessibilityRole={kind} aria-checked={isSelected} style={styles.row} onPress={onPress}>
        <Text style={{ flex: 1 }}>{title}</Text>
        {isSelected && <Icon name="general#check" size={16 * scale} style={{ color: emerald }} />}
      </TouchableOpacity>
      <ItemSeparator />
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: space(2), paddingHorizontal: platformMargin },
})
