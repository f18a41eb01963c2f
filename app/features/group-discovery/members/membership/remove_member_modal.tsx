import { Checkbox, Heading, platformMargin, space, Text } from 'brindo'
import { useState } from 'react'
import { ScrollView } from 'react-native'
import { useSubmit } from '@/app-shell/hooks/use_one_at_a_time'
import { appEvents, EVENT_GROUP_MEMBER_REMOVED } from '@/core-services/app-state/app_events'
import { useNavigation } from '@/core-services/app-state/routes'
import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { statusOf } from '@/core-services/requests/request_errors'
import { Modal } from '@/ui-foundation/modal/modal'
import { goBack } from '../../data/leaving'
import { deleteMembership } from './membership_api'

interface RemoveMemberModalProps {
  modal: { isVisible: boolean; close: () => void }
  membershipUrl: string
  groupName: string | undefined
  firstName: string | null | undefined
  emailAddress: string | null | undefined
}

export function RemoveMemberModal({
  modal,
  membershipUrl,
  groupName,
  firstName,
  emailAddress,
}: RemoveMemberModalProps) {
  const navigation = useNavigation()
  const [notifyMember, setNotifyMember] = useState(false)
  const { isBusy: isRemoving, submit: remove } = useSubmit(endMembership, leave)

  async function endMembership() {
    try {
      await deleteMembership(membershipUrl, notifyMember)
      return true
    } catch (error) {
      // A membership that is gone already counts as removed.
      if (statusOf(error) === 404) return true
      alertOops('Something went wrong. Please try again.', error)
      return false
    }
  }

  function leave() {
    modal.close()
    goBack(navigation)
    appEvents.emit(EVENT_GROUP_MEMBER_REMOVED)
  }

  return (
    <Modal visible={modal.isVisible} onClose={modal.close}>
      <Modal.Header
        headerRight={
          <Modal.HeaderDoneButton accessibilityLabel="Remove member" disabled={isRemoving} onPress={remove}>
            Yes, remove
          </Modal.HeaderDoneButton>
        }
      />
      <Modal.Content>
        <ScrollView contentContainerStyle={{ padding: platformMargin, gap: space(3) }}>
          <Heading level={3}>
            Are you sure you want to remove {firstName} from {groupName}?
          </Heading>
          {emailAddress ? (
            <Checkbox
              checked={notifyMember}
              onCheckedChange={setNotifyMember}
              label={<Text style={{ flex: 1 }}>{`Notify ${firstName} by email\n(${emailAddress})`}</Text>}
            />
          ) : null}
        </ScrollView>
      </Modal.Content>
    </Modal>
  )
}
