import { Checkbox, Heading, Text } from 'brindo'
import { useState } from 'react'
import { useSubmit } from '@/app-shell/hooks/use_one_at_a_time'
import { type GroupEvent, groupsRequestPost } from '@/features/group-discovery'
import { Modal } from '@/ui-foundation/modal/modal'
import { useHeldSheet } from '@/ui-foundation/modal/sheet'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { keepEventChange, refetchEventLists } from '../events/event_reads'
import { addressOf } from '../events/event_records'
import { MessageInput } from '../parts/form_elements'
import { hasSucceeded, withAttributes } from '../parts/writes'
import { WritingArea } from '../parts/writing_area'

const longestMessage = 65000

interface CancellationProps {
  event: GroupEvent
  onClose: () => void
  goBack: () => void
}

export function EventCancellationForm({ event, onClose, goBack }: CancellationProps) {
  const [notifyMembers, setNotifyMembers] = useState(false)
  const [message, setMessage] = useState('')

  const canceled = () => {
    keepEventChange(event, { canceled_at: new Date().toISOString() })
    refetchEventLists()
    onClose()
    goBack()
  }
  const { isBusy, submit: cancel } = useSubmit(
    () =>
      hasSucceeded(groupsRequestPost(addressOf(event, '/cancel'), withAttributes(notifyMembers ? { message } : {}))),
    canceled,
  )
  useHeldSheet(isBusy)
  const done = (
    <Modal.HeaderDoneButton onPress={() => cancel()}>
      {notifyMembers ? 'Cancel and send' : 'Cancel event'}
    </Modal.HeaderDoneButton>
  )
  return (
    <OverlayView isVisible={isBusy}>
      <Modal.Header backLabel="Close" headerRight={done} />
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
    </OverlayView>
  )
}
