import { ScrollView } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { useReadBehind } from '@/core-services/query-cache/reads'
import { ModalSelect } from '@/ui-foundation/lists/modal_select'
import { OptionListItem } from '@/ui-foundation/lists/option_list_item'
import { Modal } from '@/ui-foundation/modal/modal'
import { groupTypes } from '../data/group_reads'
import type { GroupType } from '../data/records'
import { toggled } from './filter_rules'
import { useGroupTypeDetail } from './group_type_context'

type PickerProps = { isVisible: boolean; close: () => void }

export function GroupTypePicker({ isVisible, close }: PickerProps) {
  const navigation = useNavigation()
  const { groupType: current } = useGroupTypeDetail()
  const { data: options = [] } = useReadBehind(groupTypes, { refetchOnMount: false })
  const choose = ({ id, attributes }: GroupType) => {
    close()
    navigation.navigate('GroupTypeDetail', { group_type_slug: attributes.slug ?? id })
  }
  return (
    <ModalSelect
      visible={isVisible}
      title="Select group type"
      options={options}
      getOptionLabel={({ attributes }) => attributes.name ?? ''}
      isSelected={({ id }) => id === current.id}
      onSelect={choose}
      onClose={close}
    />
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
            <OptionListItem
              key={id}
              name={attributes.name ?? ''}
              selected={selectedCampusIds.includes(id)}
              onPress={() => applyFilters({ selectedCampusIds: toggled(selectedCampusIds, id) })}
            />
          ))}
        </ScrollView>
      </Modal.Content>
    </Modal>
  )
}
