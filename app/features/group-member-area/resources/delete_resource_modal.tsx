import { platformMargin, Text } from 'brindo'
import { useOneAtATime } from '@/app-shell/hooks/use_one_at_a_time'
import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { statusOf } from '@/core-services/requests/request_errors'
import { groupsRequestDelete } from '@/features/group-discovery'
import { Modal } from '@/ui-foundation/modal/modal'
import { addressOf } from '../events/event_records'
import { Sheet, type SheetState } from '../parts/sheet'
import type { GroupResource } from './resource_api'

interface DeleteResourceProps {
  sheet: SheetState<GroupResource>
  groupName: string | undefined
  onDelete: () => void
}

export function DeleteResourceModal({ sheet, groupName, onDelete }: DeleteResourceProps) {
  const { run } = useOneAtATime()
  async function remove() {
    try {
      await groupsRequestDelete(addressOf(sheet.subject ?? {}))
    } catch (error) {
      if (statusOf(error) === 404) return sheet.close()
      return alertOops('We were unable to delete this resource. Please try again.', error)
    }
    sheet.close()
    onDelete()
  }
  const deleteButton = (
    <Modal.HeaderDoneButton accessibilityLabel="Delete resource" onPress={() => run(remove)}>
      Yes, delete
    </Modal.HeaderDoneButton>
  )
  return (
    <Sheet of={sheet}>
      <Modal.Header headerRight={deleteButton} />
      <Modal.Content style={{ padding: platformMargin }}>
        <Text>
          Are you sure you want to delete <Text style={{ fontWeight: '700' }}>{sheet.subject?.attributes.name}</Text>
          {`? This will delete the resource for everyone in ${groupName}?`}
        </Text>
      </Modal.Content>
    </Sheet>
  )
}
