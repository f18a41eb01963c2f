import { platformMargin, Switch, space, Text } from 'brindo'
import { useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { useWaiting } from '@/app-shell/hooks/use_waiting'
import { useWrite, type Write } from '@/core-services/query-cache/writes'
import type { Group } from '@/features/group-discovery'
import { FieldBox, FormPage, FormSection, TextSection } from '@/ui-foundation/inputs/form_elements'
import { Modal } from '@/ui-foundation/modal/modal'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { Sheet, type SheetState } from '@/ui-foundation/modal/sheet'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import {
  type GroupResource,
  type ResourceAttributes,
  type ResourceInput,
  type ResourceType,
  resourceAddition,
  resourceChange,
} from '../resource_api'
import { DocumentInput } from './document_input'
import { fileOf, useFileChoice } from './use_file_choice'

interface ModalProps<Subject> {
  sheet: SheetState<Subject>
  maxFileSize: number
  onSave: () => void
}

export const NewResourceModal = ({ group, ...props }: ModalProps<ResourceType> & { group: Group }) => (
  <Sheet of={props.sheet}>
    <ResourceFormModal
      {...props}
      title="Add resource"
      given={{ type: props.sheet.subject ?? 'LinkResource', name: null, description: null, visibility: 'members' }}
      write={resourceAddition(group)}
    />
  </Sheet>
)

export const EditResourceModal = ({ sheet, ...props }: ModalProps<GroupResource>) => (
  <Sheet of={sheet}>
    {sheet.subject && (
      <ResourceFormModal
        {...props}
        sheet={sheet}
        title="Edit resource"
        given={sheet.subject.attributes}
        write={resourceChange(sheet.subject)}
      />
    )}
  </Sheet>
)

interface ResourceFormProps extends Omit<ModalProps<never>, 'sheet'> {
  sheet: Pick<SheetState, 'close'>
  title: string
  given: ResourceAttributes
  write: Write<ResourceInput, GroupResource>
}

function ResourceFormModal({ sheet, title, given, write, maxFileSize, onSave }: ResourceFormProps) {
  const { type, name, description, visibility, link_url } = given
  const [fields, setFields] = useState({ name, description, visibility, link: link_url ?? undefined })
  const change = (changes: Partial<typeof fields>) => setFields((last) => ({ ...last, ...changes }))
  useUnsavedChanges(fields)
  const fileChoice = useFileChoice(fileOf(given), maxFileSize)
  const saving = useWrite({ ...write, thenRead: onSave }, sheet.close)

  // A save that waits for the upload takes what is typed meanwhile.
  const typed = useRef(fields)
  typed.current = fields
  const { waitFor } = useWaiting()
  const save = () =>
    waitFor(fileChoice.settled, ({ chosen }) => {
      const { link, ...texts } = typed.current
      saving.send({ type, ...texts, ...(type === 'LinkResource' ? { link } : { file_uuid: chosen?.uploadId }) })
    })
  return (
    <>
      <Modal.Header title={title} headerRight={<Modal.HeaderDoneButton onPress={save}>Save</Modal.HeaderDoneButton>} />
      <SendingForm of={saving}>
        <FormPage>
          <TextSection
            autoFocus
            title="Name"
            placeholder="Name of resource"
            autoCapitalize="sentences"
            value={fields.name ?? ''}
            onChangeText={(text) => change({ name: text })}
          />
          <TextSection
            multiline
            autoCorrect
            title="Description"
            placeholder="Describe resource (optional)"
            autoCapitalize="sentences"
            value={fields.description ?? ''}
            onChangeText={(text) => change({ description: text })}
          />
          {type === 'LinkResource' && (
            <TextSection
              title="Link"
              placeholder="https://"
              inputMode="url"
              value={fields.link ?? ''}
              onChangeText={(link) => change({ link })}
            />
          )}
          {type === 'FileResource' && (
            <FormSection title="File">
              <DocumentInput choice={fileChoice} maxSize={maxFileSize} />
            </FormSection>
          )}
          <FormSection title="Access">
            <FieldBox style={styles.access}>
              <Text style={{ flex: 1 }}>Only visible to leaders</Text>
              <Switch
                accessibilityLabel="Only visible to leaders"
                value={fields.visibility === 'leaders'}
                onValueChange={(isOn) => change({ visibility: isOn ? 'leaders' : 'members' })}
              />
            </FieldBox>
          </FormSection>
        </FormPage>
      </SendingForm>
    </>
  )
}

const styles = StyleSheet.create({
  access: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: space(1.5),
    paddingHorizontal: platformMargin,
  },
})
