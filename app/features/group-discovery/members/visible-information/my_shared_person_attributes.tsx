import { useReducer } from 'react'
import { useNavigation } from '@/core-services/app-state/routes'
import { readDocument } from '@/core-services/query-cache/reads'
import { useWrite } from '@/core-services/query-cache/writes'
import { statusOf } from '@/core-services/requests/request_errors'
import { FormStart } from '@/ui-foundation/modal/form_start'
import { Modal } from '@/ui-foundation/modal/modal'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { groupLink } from '../../data/addresses'
import { rereadMyGroups } from '../../data/group_reads'
import { groupsRequestPost, withGroupsVersion } from '../../data/groups_requests'
import type { Group } from '../../data/records'
import { useOpeningKey } from '../../parts/use_opening_key'
import { Form } from './form'
import { initialState, reducer, savedAttributes } from './shared_attributes'

interface SheetProps {
  group: Group
  visible: boolean
  onHide: () => void
  /** When the form has closed itself, saved or not. */
  onDone: () => void
}

export function SharedAttributesSheet({ group, visible, onHide, onDone }: SheetProps) {
  const opening = useOpeningKey(visible)
  const close = () => {
    onHide()
    onDone()
  }
  return (
    <Modal visible={visible} onClose={onHide}>
      <MySharedPersonAttributes key={opening} group={group} closeModalHandler={close} />
    </Modal>
  )
}

function MySharedPersonAttributes({ group, closeModalHandler }: { group: Group; closeModalHandler: () => void }) {
  const navigation = useNavigation()
  const [state, dispatch] = useReducer(reducer, initialState)

  const saving = useWrite(
    {
      name: `change what group ${group.id} sees`,
      send: () =>
        groupsRequestPost(groupLink(group, 'set_shared_person_attributes'), {
          data: { attributes: savedAttributes(state) },
        }),
      ifLost: 'sendAgain',
      failure(error) {
        if (statusOf(error) !== 404) return 'There was an error setting your shared info.'
        // The person is no longer in the group.
        rereadMyGroups()
        navigation.popTo('Groups')
        closeModalHandler()
        return undefined
      },
    },
    closeModalHandler,
  )

  return (
    <>
      <SetSystemBarsStyles scenario="default" />
      <Modal.Header
        title="Visible information"
        closeModalHandler={closeModalHandler}
        headerRight={
          <Modal.HeaderDoneButton disabled={!state.loaded} onPress={() => saving.send()}>
            Save
          </Modal.HeaderDoneButton>
        }
      />
      <Modal.Content aboveEdge>
        {state.loaded ? (
          <SendingForm of={saving}>
            <Form state={state} dispatch={dispatch} />
          </SendingForm>
        ) : (
          <FormStart
            read={() => readDocument(groupLink(group, 'my_shared_attributes'), withGroupsVersion())}
            onRead={({ data }) => dispatch({ type: 'SET_FORM_VALUES', attributes: { ...data.attributes } })}
          />
        )}
      </Modal.Content>
    </>
  )
}
