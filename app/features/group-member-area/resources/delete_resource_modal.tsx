import { platformMargin, Text } from 'brindo'
import { useWrite } from '@/core-services/query-cache/writes'
import { Modal } from '@/ui-foundation/modal/modal'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { Sheet, type SheetState } from '@/ui-foundation/modal/sheet'
import { type GroupResource, resourceDeletion } from './resource_api'

interface DeleteResourceProps {
  sheet: SheetState<GroupResource>
  groupName: string | undefined
  onDelete: () => void
}

export function DeleteResourceModal({ sheet, groupName, onDelete }: DeleteResourceProps) {
  const deletion = useWrite(resourceDeletion(sheet.subject), () => {
    sheet.close()
    onDelete()
  })
  const deleteButton = (
    <Modal.HeaderDoneButton accessibilityLabel="Delete resource" onPress={() => deletion.send()}>
      Yes, delete
    </Modal.HeaderDoneButton>
  )
  return (
    <Sheet of={sheet}>
      <Modal.Header headerRight={deleteButton} />
      <SendingForm of={deletion}>
        <Modal.Content style={{ padding: platformMargin }}>
          <Text>
            Are you sure you want to delete <Text style={{ fontWeight: '700' }}>{sheet.subject?.attributes.name}</Text>
            {`? This will delete the resource for everyone in ${groupName}?`}
          </Text>
        </Modal.Content>
      </SendingForm>
    </Sheet>
  )
}
