import { Checkbox, Heading, Text } from 'brindo'
import { useState } from 'react'
import { useWrite } from '@/core-services/query-cache/writes'
import { type GroupEvent, groupsRequest, groupsRequestPost } from '@/features/group-discovery'
import { Modal } from '@/ui-foundation/modal/modal'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { keepEventChange, refetchEventLists } from '../events/event_reads'
import { addressOf } from '../events/event_records'
import { MessageInput } from '../parts/form_elements'
import { useGroup } from '../parts/use_group'
import { withAttributes } from '../parts/writes'
import { WritingArea } from '../parts/writing_area'

const longestMessage = 65000

interface CancellationProps {
  event: GroupEvent
  onClose: () => void
  goBack: () => void
}

export function EventCancellationForm({ event, onClose, goBack }: CancellationProps) {
  const group = useGroup()
  const [notifyMembers, setNotifyMembers] = useState(false)
  const [message, setMessage] = useState('')
  useUnsavedChanges(message)

  const cancellation = useWrite<object>(
    {
      name: `cancel event ${event.id}`,
      send: async (attributes, isCanceled) =>
        isCanceled ?? groupsRequestPost(addressOf(event, '/cancel'), withAttributes(attributes)),
      ifLost: () => async () => !!(await groupsRequest(addressOf(event))).data.attributes.canceled_at || undefined,
      thenRead: refetchEventLists,
    },
    () => {
      keepEventChange(group, event, { attributes: { canceled_at: new Date().toISOString() } })
      onClose()
      goBack()
    },
  )
  const done = (
    <Modal.HeaderDoneButton onPress={() => cancellation.send(notifyMembers ? { message } : {})}>
      {notifyMembers ? 'Cancel and send' : 'Cancel event'}
    </Modal.HeaderDoneButton>
  )
  return (
    <SendingForm of={cancellation}>
      <Modal.Header spokenTitle="Cancel event" backLabel="Close" headerRight={done} />
      <WritingArea>
        <Heading level={3}>Are you sure you want to cancel this event?</Heading>
        <Checkbox
          checked={notifyMembers}
          label={<Text style={{ fontSize: 18 }}>Notify members</Text>}
          style={{ flexGrow: 0 }}
          onCheckedChange={setNotifyMembers}
        />
        {notifyMembers && (
          <MessageInput
            autoFocus
            returnKeyType="done"
            submitBehavior="blurAndSubmit"
            value={message}
            onChangeText={(text) => setMessage(text.slice(0, longestMessage))}
          />
        )}
      </WritingArea>
    </SendingForm>
  )
}
