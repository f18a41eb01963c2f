import { Avatar, Checkbox, platformMargin, space, Text } from 'brindo'
import { useState } from 'react'
import { FlatList, StyleSheet } from 'react-native'
import { Modal } from '@/ui-foundation/modal/modal'
import { ModalHeader } from '@/ui-foundation/modal/modal_header'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import type { TeamLeader } from './team_leaders'

interface TeamLeaderSelectionProps {
  teamLeaders: TeamLeader[]
  selected: TeamLeader[]
  onDone: (chosen: TeamLeader[]) => void
  onClose: () => void
}

/** What is ticked here counts only with "Done". */
export function TeamLeaderSelection({ teamLeaders, selected, onDone, onClose }: TeamLeaderSelectionProps) {
  const [ticked, setTicked] = useState(() => selected.map(({ personId }) => personId))
  const isTicked = ({ personId }: TeamLeader) => ticked.includes(personId)
  const flip = ({ personId }: TeamLeader) =>
    setTicked((ids) => (ids.includes(personId) ? ids.filter((id) => id !== personId) : [...ids, personId]))

  const chosen = teamLeaders.filter(isTicked)
  useUnsavedChanges(chosen.map(({ personId }) => personId))

  const done = (
    <Modal.HeaderDoneButton accessibilityLabel="Done selecting team leaders" onPress={() => onDone(chosen)}>
      Done
    </Modal.HeaderDoneButton>
  )
  return (
    <Modal.Content aboveEdge>
      <ModalHeader title="Team leaders" closeModalHandler={onClose} headerRight={done} />
      <FlatList
        data={teamLeaders}
        extraData={ticked}
        keyExtractor={({ personId }) => personId}
        contentContainerStyle={styles.list}
        renderItem={({ item }) => (
          <Checkbox
            checked={isTicked(item)}
            labelWrapperStyle={styles.row}
            onPress={() => flip(item)}
            label={
              <>
                <Avatar size={44} image={item.photoUrl} />
                <Text style={styles.name}>{item.personName}</Text>
              </>
            }
          />
        )}
      />
    </Modal.Content>
  )
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: platformMargin, paddingTop: space(1), paddingBottom: space(5) },
  row: { paddingVertical: space(1) },
  name: { flexShrink: 1, marginLeft: space(1.5) },
})
