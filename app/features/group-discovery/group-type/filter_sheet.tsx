import { ScrollView } from 'brindo'
import { useState } from 'react'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { Modal } from '@/ui-foundation/modal/modal'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import type { TagGroup } from '../data/records'
import { useOpeningKey } from '../parts/use_opening_key'
import { FilterOptions } from './filter_options'
import { FilterListEnrollmentStatus, FilterListItem } from './filter_rows'
import { choiceSummary, tagsOf } from './filter_rules'
import { useGroupTypeDetail } from './group_type_context'

export function FilterModal() {
  const { isVisible, close } = useGroupTypeDetail().filterModal
  const opening = useOpeningKey(isVisible)
  return (
    <Modal visible={isVisible} onClose={close}>
      <FilterChoices key={opening} />
    </Modal>
  )
}

/** Tags and campuses are gathered here, and count only with "Done". */
function FilterChoices() {
  const { campuses, tagGroups, tags, applyFilters, clearFilters, filterModal, ...applied } = useGroupTypeDetail()
  const [selectedTagIds, setSelectedTagIds] = useState(applied.selectedTagIds)
  const [selectedCampusIds, setSelectedCampusIds] = useState(applied.selectedCampusIds)
  const optionList = useModal()
  const opening = useOpeningKey(optionList.isVisible)
  // Without one the list offers the campuses.
  const [selectedTagGroup, setSelectedTagGroup] = useState<TagGroup>()

  const openOptions = (tagGroup?: TagGroup) => {
    setSelectedTagGroup(tagGroup)
    optionList.open()
  }
  const clear = () => {
    clearFilters()
    filterModal.close()
  }
  const apply = () => {
    applyFilters({ selectedTagIds, selectedCampusIds })
    filterModal.close()
  }
  const choice = selectedTagGroup
    ? {
        name: selectedTagGroup.attributes.name,
        options: tagsOf(selectedTagGroup, tags),
        allowsSeveral: !!selectedTagGroup.attributes.multiple_options_enabled,
        selectedIds: selectedTagIds,
        onChosen: setSelectedTagIds,
      }
    : {
        name: 'Campus',
        options: campuses,
        allowsSeveral: true,
        selectedIds: selectedCampusIds,
        onChosen: setSelectedCampusIds,
      }

  return (
    <>
      <SetSystemBarsStyles scenario="modal" />
      <Modal.Header
        spokenTitle="Filters"
        leftText="Clear"
        closeModalHandler={clear}
        headerRight={<Modal.HeaderDoneButton onPress={apply}>Done</Modal.HeaderDoneButton>}
      />
      <Modal.Content aboveEdge>
        <ScrollView>
          <FilterListEnrollmentStatus
            showingAllGroups={applied.showingAllGroups}
            handleEnrollmentStatus={applied.handleEnrollmentStatus}
          />
          {campuses.length > 1 && (
            <FilterListItem
              name="Campus"
              summary={choiceSummary(campuses, selectedCampusIds)}
              onPress={() => openOptions()}
            />
          )}
          {tagGroups.map((tagGroup) => (
            <FilterListItem
              key={tagGroup.id}
              name={tagGroup.attributes.name}
              summary={choiceSummary(tagsOf(tagGroup, tags), selectedTagIds)}
              onPress={() => openOptions(tagGroup)}
            />
          ))}
        </ScrollView>
      </Modal.Content>
      <Modal visible={optionList.isVisible} onClose={optionList.close}>
        <FilterOptions key={opening} {...choice} onClose={optionList.close} />
      </Modal>
    </>
  )
}
