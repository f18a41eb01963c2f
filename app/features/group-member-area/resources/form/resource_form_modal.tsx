import { platformMargin, Switch, space, Text } from 'brindo'
import { useEffect, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { useOneAtATime } from '@/app-shell/hooks/use_one_at_a_time'
import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { statusOf } from '@/core-services/requests/request_errors'
import { capitalizeFirstLetter } from '@/core-services/requests/utilities'
import { type Group, groupLink, groupsRequestPatch, groupsRequestPost } from '@/features/group-discovery'
import { Modal } from '@/ui-foundation/modal/modal'
import { addressOf } from '../../events/event_records'
import { FieldBox, FormPage, FormSection, TextSection } from '../../parts/form_elements'
import { Sheet, type SheetState } from '../../parts/sheet'
import { errorEntriesOf, withAttributes } from '../../parts/writes'
import type { GroupResource, ResourceAttributes, ResourceType } from '../resource_api'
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
      request={(body) => groupsRequestPost(groupLink(group, 'resources'), body)}
    />
  </Sheet>
)

export const EditResourceModal = (props: ModalProps<GroupResource>) => (
  <Sheet of={props.sheet}>
    <ResourceFormModal
      {...props}
      title="Edit resource"
      given={props.sheet.subject?.attributes ?? {}}
      request={(body) => groupsRequestPatch(addressOf(props.sheet.subject ?? {}), body)}
    />
  </Sheet>
)

async function failureText(error: unknown): Promise<string> {
  const entries = statusOf(error) === 422 ? await errorEntriesOf(error) : []
  const lines = entries.map(({ source, detail = '' }) =>
    source?.parameter ? `${capitalizeFirstLetter(source.parameter)} ${detail}.\n` : `${detail}\n`,
  )
  return lines.join('') || "Something went wrong and your resource wasn't saved. Please try again."
}

interface ResourceFormProps extends Omit<ModalProps<never>, 'sheet'> {
  sheet: Pick<SheetState, 'close'>
  title: string
  given: ResourceAttributes
  request: (body: object) => Promise<unknown>
}

function ResourceFormModal({ sheet, title, given, request, maxFileSize, onSave }: ResourceFormProps) {
  const { type, name, description, visibility, link_url } = given
  const [fields, setFields] = useState({ name, description, visibility, link: link_url ?? undefined })
  const change = (changes: Partial<typeof fields>) => setFields((last) => ({ ...last, ...changes }))
  const fileChoice = useFileChoice(fileOf(given), maxFileSize)
  const { run } = useOneAtATime()

  // A save that waits for the upload takes what is typed meanwhile, and nothing from a form that was closed.
  const shown = useRef<typeof fields>(undefined)
  useEffect(() => {
    shown.current = fields
    return () => {
      shown.current = undefined
    }
  }, [fields])

  async function save() {
    const upload = await fileChoice.settled()
    if (upload === 'failed' || !shown.current) return
    const { link, ...texts } = shown.current
    const content = type === 'LinkResource' ? { link } : { file_uuid: upload?.uploadId }
    try {
      await request(withAttributes({ type, ...texts, ...content }))
    } catch (error) {
      return alertOops(await failureText(error), error)
    }
    if (shown.current) sheet.close()
    onSave()
  }
  return (
    <>
      <Modal.Header
        title={title}
        headerRight={<Modal.HeaderDoneButton onPress={() => run(save)}>Save</Modal.HeaderDoneButton>}
      />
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
