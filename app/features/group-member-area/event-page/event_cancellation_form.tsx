import { Checkbox, Heading, Text } from 'brindo'
import { useState } from 'react'
import { type LookUp, useWrite } from '@/core-services/query-cache/writes'
import { type Group, type GroupEvent, groupsRequestPost } from '@/features/group-discovery'
import { MessageInput } from '@/ui-foundation/inputs/form_elements'
import { Modal } from '@/ui-foundation/modal/modal'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { fetchEvent, keepEventChange, refetchEventLists } from '../events/event_reads'
import { addressOf, eventInWords } from '../events/event_records'
import { useGroup } from '../parts/use_group'
import { withAttributes } from '../parts/writes'
import { WritingArea } from '../parts/writing_area'

const longestMessage = 65000

interface CancellationProps {
  event: GroupEvent
  onClose: () => void
  goBack: () => void
}

/** What the members hear, if anything. */
interface Cancellation {
  message?: string
}

/** Another try, or another leader, may have cancelled it before: that has sent no such message. */
async function newCancellation(group: Group, event: GroupEvent, wanted: Cancellation): Promise<LookUp<Cancellation>> {
  const readTime = async () => (await fetchEvent(group.id, event.id)).data.attributes.canceled_at
  const before = await readTime()
  return async () => {
    const time = await readTime()
    return time && time !== before ? wanted : undefined
  }
}

export function EventCancellationForm({ event, onClose, goBack }: CancellationProps) {
  const group = useGroup()
  const [notifyMembers, setNotifyMembers] = useState(false)
  const [message, setMessage] = useState('')
  useUnsavedChanges(message)

  const cancellation = useWrite<Cancellation, Cancellation>(
    {
      name: `cancel event ${event.id}`,
      async send(wanted, sent) {
        const isSaid = wanted.message === undefined || wanted.message === sent?.message
        if (!sent || !isSaid) await groupsRequestPost(addressOf(event, '/cancel'), withAttributes(wanted))
        return wanted
      },
      ifLost: (wanted) => newCancellation(group, event, wanted),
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
        <Text>{eventInWords(event)}</Text>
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
