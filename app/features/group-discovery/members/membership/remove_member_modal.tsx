import { Checkbox, Heading, platformMargin, ScrollView, space, Text } from 'brindo'
import { useState } from 'react'
import { appEvents, EVENT_GROUP_MEMBER_REMOVED } from '@/core-services/app-state/app_events'
import { useNavigation } from '@/core-services/app-state/routes'
import { useWrite } from '@/core-services/query-cache/writes'
import { unlessGone } from '@/core-services/requests/request_errors'
import { Modal } from '@/ui-foundation/modal/modal'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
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
  const removal = useWrite(
    {
      name: `remove ${membershipUrl}`,
      send: () => deleteMembership(membershipUrl, notifyMember).catch(unlessGone),
      ifLost: 'sendAgain',
      thenRead: () => appEvents.emit(EVENT_GROUP_MEMBER_REMOVED),
    },
    () => {
      modal.close()
      goBack(navigation)
    },
  )

  return (
    <Modal visible={modal.isVisible} onClose={modal.close}>
      <Modal.Header
        headerRight={
          <Modal.HeaderDoneButton accessibilityLabel="Remove member" onPress={() => removal.send()}>
            Yes, remove
          </Modal.HeaderDoneButton>
        }
      />
      <SendingForm of={removal}>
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
      </SendingForm>
    </Modal>
  )
}
