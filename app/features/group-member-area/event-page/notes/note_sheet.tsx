import { platformMargin, ScrollView, space, Text, useTheme } from 'brindo'
import { useRef, useState } from 'react'
import { View } from 'react-native'
import { type Sending, useWrite } from '@/core-services/query-cache/writes'
import { unlessGone } from '@/core-services/requests/request_errors'
import { type GroupEvent, groupsRequestDelete, groupsRequestPatch, groupsRequestPost } from '@/features/group-discovery'
import { MessageInput } from '@/ui-foundation/inputs/form_elements'
import { KeepTypedForm } from '@/ui-foundation/modal/keep_typed_form'
import { Modal, useCloseForVisits } from '@/ui-foundation/modal/modal'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { Sheet, type SheetState } from '@/ui-foundation/modal/sheet'
import { useChangesBeingSent, useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { offerActions } from '@/ui-foundation/offer_actions'
import { addressOf } from '../../events/event_records'
import { withAttributes } from '../../parts/writes'
import { WritingArea } from '../../parts/writing_area'
import { type Addition, addText } from './note_addition'
import { type LabelledNote, type Note, readMyNote } from './note_api'

interface NoteSheetProps {
  event: GroupEvent
  sheet: SheetState<LabelledNote>
  addUrl: string
  onChanged: () => Promise<unknown>
  /** Then it can be changed, whatever its record says. */
  isOwn?: boolean
}

/** Adds, changes or only shows the note that it was opened for. */
export function NoteSheet({ event, sheet, addUrl, onChanged, isOwn }: NoteSheetProps) {
  // A new note that was closed without saving is still there at the next opening.
  const [draft, setDraft] = useState('')
  const { note, label = '' } = sheet.subject ?? {}
  const isEditable = note && (isOwn || note.attributes.abilities?.can_update)
  const isKept = useUnsavedChanges(draft)

  const saving = { failure: 'There was an error saving your note. Please try again.', thenRead: onChanged }
  // There may be a note that couldn't be read, or that another phone has added: the new text goes below it.
  const latestTry = useRef<Addition>(undefined)
  const done = () => {
    sheet.close()
    setDraft('')
    latestTry.current = undefined
  }
  const addition = useWrite<string>(
    {
      name: `add a note to event ${event.id}`,
      async send(text) {
        const present = await readMyNote(event)
        const { body, ...addition } = addText(present?.attributes.body ?? '', text, latestTry.current)
        latestTry.current = addition
        const note = withAttributes({ body })
        return present ? groupsRequestPatch(addressOf(present), note) : groupsRequestPost(addUrl, note)
      },
      ifLost: 'sendAgain',
      ...saving,
    },
    done,
  )
  useChangesBeingSent(addition.isSending)
  const change = useWrite<string>(
    {
      name: `change note ${note?.id}`,
      send: (body) =>
        body
          ? groupsRequestPatch(addressOf(note ?? {}), withAttributes({ body }))
          : groupsRequestDelete(addressOf(note ?? {})).catch(unlessGone),
      ifLost: 'sendAgain',
      ...saving,
    },
    done,
  )
  const askFirst = (close: () => void) =>
    offerActions([
      { label: 'Discard changes', destructive: true, action: close },
      {
        label: 'Delete note',
        destructive: true,
        action: () => {
          close()
          change.send('')
        },
      },
    ])

  return (
    <>
      {isKept && <KeepTypedForm />}
      <Sheet of={sheet} beforeClose={isEditable ? askFirst : undefined}>
        {isEditable ? (
          <EditNote title={label} note={note} change={change} onDone={sheet.close} />
        ) : note ? (
          <ShowNote title={label} note={note} onDone={sheet.close} />
        ) : (
          <>
            <Modal.Header
              title={label}
              hideBackButton={addition.isSending}
              headerRight={draft ? <SaveButton of={addition} text={draft} /> : null}
            />
            <Form of={addition} text={draft} onChange={setDraft} />
          </>
        )}
      </Sheet>
    </>
  )
}

interface SavedNote {
  of: Sending & { send: (body: string) => void }
  text: string
}

const SaveButton = ({ of: { isSending, send }, text }: SavedNote) => (
  <Modal.HeaderDoneButton disabled={isSending} onPress={() => send(text)}>
    {isSending ? 'Saving...' : 'Save'}
  </Modal.HeaderDoneButton>
)

const DoneButton = ({ onPress }: { onPress: () => void }) => (
  <Modal.HeaderDoneButton onPress={onPress}>Done</Modal.HeaderDoneButton>
)

interface NoteProps {
  title: string
  note: Note
  onDone: () => void
}

function EditNote({ title, note, change, onDone }: NoteProps & { change: SavedNote['of'] }) {
  const saved = note.attributes.body ?? ''
  const [text, setText] = useState(saved)
  useUnsavedChanges(text, { saved })
  // Its sheet asks before it closes, and would stay above what a link has opened.
  useCloseForVisits(!change.isSending, onDone)
  const button = text === saved ? <DoneButton onPress={onDone} /> : <SaveButton of={change} text={text} />
  return (
    <>
      <Modal.Header title={title} backLabel="Discard" hideBackButton={change.isSending} headerRight={button} />
      <Form of={change} text={text} onChange={setText} />
    </>
  )
}

function ShowNote({ title, note, onDone }: NoteProps) {
  return (
    <>
      <Modal.Header title={title} hideBackButton headerRight={<DoneButton onPress={onDone} />} />
      <Modal.Content aboveEdge>
        <ScrollView contentContainerStyle={{ padding: platformMargin }}>
          <Text selectable>{note.attributes.body}</Text>
        </ScrollView>
      </Modal.Content>
    </>
  )
}

function Form({ of, text, onChange }: SavedNote & { onChange: (text: string) => void }) {
  const { surface2 } = useTheme()
  return (
    <SendingForm of={of}>
      <WritingArea>
        <View style={{ padding: space(2), borderRadius: 4, backgroundColor: surface2 }}>
          <Text footnote>Your notes are visible to other leaders and administrators of this group</Text>
        </View>
        <MessageInput value={text} editable={!of.isSending} onChangeText={onChange} />
      </WritingArea>
    </SendingForm>
  )
}
