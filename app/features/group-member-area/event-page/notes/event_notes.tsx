import { Button, ScrollView, Skeleton, space } from 'brindo'
import { Suspense } from 'react'
import { View } from 'react-native'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { type GroupEvent, GroupHighlight } from '@/features/group-discovery'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { useSheet } from '@/ui-foundation/modal/sheet'
import { addressOf } from '../../events/event_records'
import { forgetNotes, type LabelledNote, notesUrl, rereadNotes, useMyNote, useNotes } from './note_api'
import { NoteSheet } from './note_sheet'

interface NoteButtonsProps {
  event: GroupEvent
  onOpen: (note: LabelledNote) => void
}

const badgeText = { paddingRight: space(1) }
/** A list that scrolls takes no touches beside its buttons. */
const forFinger = { minHeight: 44 }

/** The leaders' notes on an event's page. */
export function EventNotes({ event }: { event: GroupEvent }) {
  const sheet = useSheet<LabelledNote>()
  if (!event.attributes.abilities?.notes?.can_read) return null
  return (
    <GroupHighlight title="Notes">
      <Loaded what="the notes" icon="groups#note-o" loading={<NoteSkeleton buttons={2} />}>
        <NotesList event={event} onOpen={sheet.open} />
      </Loaded>
      <NoteSheet event={event} sheet={sheet} addUrl={notesUrl(event)} onChanged={() => forgetNotes(event)} />
    </GroupHighlight>
  )
}

function NotesList({ event, onOpen }: NoteButtonsProps) {
  const notes = useNotes(event, useCurrentPerson().id)
  const { isMissing, isRefused } = useMyNote(event)
  if (!notes || isRefused) return null
  return (
    <ScrollView
      horizontal
      bounces={false}
      overScrollMode="never"
      contentContainerStyle={{ gap: space(1), alignItems: 'center' }}
    >
      {isMissing && (
        <Button
          badge
          style={forFinger}
          textStyle={badgeText}
          icon="general#plus"
          text="Add note"
          onPress={() => onOpen({ note: undefined, label: 'My note' })}
        />
      )}
      {notes.map((entry) => (
        <Button
          key={entry.note.id}
          badge
          style={forFinger}
          textStyle={badgeText}
          text={entry.label}
          {...(entry.avatarUrl ? { avatarUrl: entry.avatarUrl } : { icon: 'general#outlined-notes' })}
          onPress={() => onOpen(entry)}
        />
      ))}
    </ScrollView>
  )
}

/** The way to the person's own note, while attendance is taken. */
export function MyNote({ event }: { event: GroupEvent }) {
  const sheet = useSheet<LabelledNote>()
  if (!event.attributes.abilities?.notes?.can_read) return null
  return (
    <>
      <Suspense fallback={<NoteSkeleton buttons={1} />}>
        <MyNoteButton event={event} onOpen={sheet.open} />
      </Suspense>
      <NoteSheet
        event={event}
        sheet={sheet}
        addUrl={addressOf(event, '/notes')}
        onChanged={() => rereadNotes(event)}
        isOwn
      />
    </>
  )
}

function MyNoteButton({ event, onOpen }: NoteButtonsProps) {
  const { note, isRefused } = useMyNote(event, { canWait: true })
  if (isRefused) return null
  const open = () => onOpen({ note, label: 'My note' })
  return (
    <View style={{ alignItems: 'flex-start' }}>
      <Button minor secondary icon="groups#note-o" text="Notes" onPress={open} />
    </View>
  )
}

const NoteSkeleton = ({ buttons }: { buttons: number }) => (
  <Skeleton>
    <Skeleton.Row>
      {Array.from({ length: buttons }, (_, place) => (
        <Skeleton.Rect key={place} width={104} height={44} borderRadius={22} />
      ))}
    </Skeleton.Row>
  </Skeleton>
)
