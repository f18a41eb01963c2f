import { ScrollView } from 'brindo'
import { StyleSheet } from 'react-native'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { Modal } from '@/ui-foundation/modal/modal'
import { useResponsiblePeople } from '../data/choices_api'
import { SheetContent } from '../parts/done_sheet'
import { PersonContainer } from '../parts/person_display'
import { CheckBoxDisplay } from './check_box_display'
import { ChoiceField } from './choice_field'
import { useCheckedInById } from './pre_checks_context'

const NULL_RESPONSIBLE_PERSON_OPTION = { id: undefined, attributes: { name: 'None' } }

export function CheckedInBySelect() {
  const modal = useModal()
  const [checkedInById, setCheckedInById] = useCheckedInById()
  const people = useResponsiblePeople()
  const chosen = people.find(({ id }) => id === checkedInById) ?? NULL_RESPONSIBLE_PERSON_OPTION
  const choose = (id: string | undefined) => {
    setCheckedInById(id)
    modal.close()
  }
  return (
    <>
      <ChoiceField label="Checked in by" value={chosen.attributes.name} onPress={modal.open} style={styles.field} />
      <Modal visible={modal.isVisible} onClose={modal.close}>
        <Modal.Header title="Checked in by" backLabel="Done" />
        <SheetContent>
          <ScrollView>
            {[...people, NULL_RESPONSIBLE_PERSON_OPTION].map(({ id, attributes }) => (
              <PersonContainer key={id ?? 'nobody'}>
                <CheckBoxDisplay
                  noAvatar
                  personId={id}
                  name={attributes.name}
                  checked={id === checkedInById}
                  onPress={() => choose(id)}
                />
              </PersonContainer>
            ))}
          </ScrollView>
        </SheetContent>
      </Modal>
    </>
  )
}

const styles = StyleSheet.create({ field: { flex: 1 } })
