import { ScrollView } from 'brindo'
import { useNavigation } from '@/core-services/app-state/routes'
import { useRead } from '@/core-services/query-cache/reads'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { OptionList } from '@/ui-foundation/lists/modal_select'
import { OptionListItem } from '@/ui-foundation/lists/option_list_item'
import { Modal } from '@/ui-foundation/modal/modal'
import { groupTypes } from '../data/group_reads'
import type { GroupType } from '../data/records'
import { toggled } from './filter_rules'
import { useGroupTypeDetail } from './group_type_context'

type PickerProps = { isVisible: boolean; close: () => void }

export const GroupTypePicker = ({ isVisible, close }: PickerProps) => (
  <Modal visible={isVisible} onClose={close}>
    <Modal.Header title="Select group type" />
    <Modal.Content aboveEdge>
      <Loaded what="the groups" icon="groups">
        <GroupTypeOptions close={close} />
      </Loaded>
    </Modal.Content>
  </Modal>
)

function GroupTypeOptions({ close }: Pick<PickerProps, 'close'>) {
  const navigation = useNavigation()
  const { groupType: current } = useGroupTypeDetail()
  const { data: types } = useRead(groupTypes, { refetchOnMount: false })
  const choose = ({ id, attributes }: GroupType) => {
    close()
    navigation.navigate('GroupTypeDetail', { group_type_slug: attributes.slug ?? id })
  }
  return (
    <OptionList
      options={types}
      getOptionLabel={({ attributes }) => attributes.name ?? ''}
      isSelected={({ id }) => id === current.id}
      onSelect={choose}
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
      <Modal.Content aboveEdge>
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
