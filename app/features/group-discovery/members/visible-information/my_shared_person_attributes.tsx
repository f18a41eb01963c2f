import { useEffect, useReducer, useState } from 'react'
import { useNavigation } from '@/core-services/app-state/routes'
import { useWrite } from '@/core-services/query-cache/writes'
import { statusOf } from '@/core-services/requests/request_errors'
import { TryAgain } from '@/ui-foundation/errors/try_again'
import { Modal } from '@/ui-foundation/modal/modal'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { groupLink } from '../../data/addresses'
import { useMyGroupsInvalidation } from '../../data/group_reads'
import { groupsRequest, groupsRequestPost } from '../../data/groups_requests'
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
  const invalidateMyGroups = useMyGroupsInvalidation()
  const [state, dispatch] = useReducer(reducer, initialState)
  const [hasFailed, setHasFailed] = useState(false)
  const address = groupLink(group, 'my_shared_attributes')

  useEffect(() => {
    if (hasFailed) return
    groupsRequest(address)
      .then(({ data }) => dispatch({ type: 'SET_FORM_VALUES', attributes: { ...data.attributes } }))
      .catch(() => setHasFailed(true))
  }, [address, hasFailed])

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
        invalidateMyGroups()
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
      {hasFailed ? (
        <TryAgain what="this group" icon="groups" onRetry={() => setHasFailed(false)} />
      ) : (
        <SendingForm of={saving}>
          <OverlayView isVisible={!state.loaded}>
            {state.loaded && <Form state={state} dispatch={dispatch} />}
          </OverlayView>
        </SendingForm>
      )}
    </>
  )
}
