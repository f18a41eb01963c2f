import { Select } from 'brindo'
import { useCallback, useRef, useState } from 'react'
import { useModal } from '@/app-shell/hooks/use_toggle'
import type { Group, Membership } from '@/features/group-discovery'
import { Alert } from '@/platform/windows/alert'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { FormRow, Label } from '@/ui-foundation/inputs/inline_form_elements'
import { Modal } from '@/ui-foundation/modal/modal'
import { Loading } from '../parts/loading'
import { buildRecipientsLabel, exceedsRecipientLimit, recipientLimit, toggleSelection } from './email_rules'
import { SelectMembersList } from './select_members_list'

interface RecipientsFieldProps {
  group: Group
  selectedMembers: Membership[]
  setSelectedMembers: (members: Membership[]) => void
}

const selectionLimitReachedAlert = () =>
  Alert.alert('Member limit reached', `You cannot select more than ${recipientLimit} members.`, [{ text: 'OK' }])

export function RecipientsField({ group, selectedMembers, setSelectedMembers }: RecipientsFieldProps) {
  const sheet = useModal()
  // What is ticked counts once the sheet is closed, however that happens.
  const [ticked, setTicked] = useState(selectedMembers)
  const latest = useRef(ticked)
  const toggle = useCallback((member: Membership) => {
    const changed = toggleSelection(latest.current, member)
    if (!changed) return selectionLimitReachedAlert()
    latest.current = changed
    setTicked(changed)
  }, [])
  const finish = (members: Membership[]) => {
    latest.current = members
    setTicked(members)
    setSelectedMembers(members)
    sheet.close()
  }
  const count = ticked.length
  const select = (
    <Modal.HeaderDoneButton disabled={count === 0} onPress={() => finish(ticked)}>
      {count > 0 ? `Select ${count}` : 'Select'}
    </Modal.HeaderDoneButton>
  )
  return (
    <FormRow style={{ flexDirection: 'row', alignItems: 'center' }}>
      <Label>To:</Label>
      <Select
        title={buildRecipientsLabel(group, selectedMembers)}
        accessibilityLabel="Recipients"
        style={{ flex: 1, borderWidth: 0, paddingRight: 0 }}
        onPress={sheet.open}
      />
      <Modal visible={sheet.isVisible} onClose={() => finish(latest.current)}>
        <Modal.Header
          title="Members"
          leftText={count > 0 ? 'Cancel' : 'Select all'}
          closeModalHandler={() => finish(count > 0 ? selectedMembers : [])}
          hideBackButton={count === 0 && exceedsRecipientLimit(group)}
          headerRight={select}
        />
        <Modal.Content aboveEdge>
          <Loaded what="this group" icon="groups" loading={<Loading />}>
            <SelectMembersList group={group} selected={ticked} onToggle={toggle} />
          </Loaded>
        </Modal.Content>
      </Modal>
    </FormRow>
  )
}
