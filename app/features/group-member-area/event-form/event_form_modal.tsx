import { platformMargin, space } from 'brindo'
import { instantOf } from '@/features/group-discovery'
import { pageChanged } from '@/platform/gestures/second_taps'
import { FieldBox, FormPage, FormSection, TextSection } from '@/ui-foundation/inputs/form_elements'
import { Modal } from '@/ui-foundation/modal/modal'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import {
  StatusBannerContent,
  StatusBannerLink,
  StatusBannerText,
  WarningStatusBanner,
} from '@/ui-foundation/status_banner'
import { Loading } from '../parts/loading'
import { eventAlreadyRepeats, type FormSource, heldFrequency } from './form_state'
import { LocationPicker } from './pickers/location_picker'
import { EventHasAlreadyHappened, WarningLine } from './pickers/remarks'
import { ReminderPicker } from './pickers/reminder_picker'
import { SelectPicker } from './pickers/select_picker'
import { frequencies } from './recurrence'
import { ScheduleSections } from './schedule_sections'
import { useEventForm } from './use_event_form'

interface EventFormProps extends FormSource {
  onCloseModalHandler: () => void
  /** The form of a past event has turned into that of a new one. */
  onBecomesNew?: () => void
}

const occurrenceOptions = [
  { title: 'Only this occurrence', value: false },
  { title: 'All future occurrences', value: true },
]
const rsvpOptions = [
  { title: 'Ask for RSVPs', value: true },
  { title: 'Do not ask for RSVPs', value: false },
]

/** The content of the sheet in which an event is planned or changed. */
export function EventFormModal({ onCloseModalHandler, onBecomesNew, ...given }: EventFormProps) {
  const { source, form, change, isPrefilling, saving, save, clearFormForNewEvent } = useEventForm(
    given,
    onCloseModalHandler,
  )
  if (isPrefilling) return <Loading />

  const { group, event } = source
  const hasStarted = form.startsAt.isBefore(Date.now())
  const isPast = instantOf(event?.attributes.ends_at) < Date.now()
  const isOfSeries = eventAlreadyRepeats(source)
  const isRepeated = form.frequencyName !== frequencies.NEVER
  const wasRepeated = heldFrequency(source) !== frequencies.NEVER
  const beginNewEvent = () => {
    clearFormForNewEvent()
    // With the note gone, the event's day comes to lie under the finger.
    pageChanged()
    onBecomesNew?.()
  }
  return (
    <SendingForm of={saving}>
      <Modal.Header
        title={event ? 'Edit Event' : 'New Event'}
        headerRight={<Modal.HeaderDoneButton onPress={save}>Save</Modal.HeaderDoneButton>}
      />
      <FormPage>
        {isOfSeries && (isRepeated || wasRepeated) && (
          <FormSection title="Edit">
            <FieldBox>
              <SelectPicker
                options={occurrenceOptions}
                value={form.editAllOccurences}
                accessibilityLabel="Edit occurence options"
                accessibilityHint="Select if updates should effect this event or also include all future occurences"
                onSelectHandler={(editAllOccurences) => change({ editAllOccurences })}
              />
            </FieldBox>
          </FormSection>
        )}
        <TextSection
          title="Event Name"
          autoCapitalize="sentences"
          value={form.name}
          onChangeText={(name) => change({ name })}
        />
        {isPast && <PastEventBanner onNewEvent={beginNewEvent} />}
        <ScheduleSections form={form} change={change} disabled={isPast} />
        {isOfSeries && form.editAllOccurences && (hasStarted || (wasRepeated && !isRepeated)) && (
          <WarningLine>Editing this schedule may delete future occurrences and their attendance</WarningLine>
        )}
        <TextSection
          multiline
          title="Description"
          autoCapitalize="sentences"
          value={form.description}
          onChangeText={(description) => change({ description })}
        />
        <LocationPicker
          group={group}
          eventLocation={source.location}
          selectedType={form.locationType}
          selectedLocation={form.locationIdOrUrl}
          onChangeHandler={(locationType, locationIdOrUrl) => change({ locationType, locationIdOrUrl })}
        />
        <ReminderPicker
          group={group}
          value={form.reminderOffset}
          startsAt={form.startsAt}
          onChangeHandler={(reminderOffset) => change({ reminderOffset })}
        />
        <FormSection title="RSVPs">
          {hasStarted ? (
            <EventHasAlreadyHappened />
          ) : (
            <FieldBox>
              <SelectPicker
                options={rsvpOptions}
                value={form.rsvpsEnabled}
                accessibilityLabel="RSVPs option"
                accessibilityHint="Select whether or not you'd like to receive RSVPs"
                onSelectHandler={(rsvpsEnabled) => change({ rsvpsEnabled })}
              />
            </FieldBox>
          )}
        </FormSection>
      </FormPage>
    </SendingForm>
  )
}

const PastEventBanner = ({ onNewEvent }: { onNewEvent: () => void }) => (
  <WarningStatusBanner style={{ marginHorizontal: platformMargin, marginTop: space(2) }}>
    <StatusBannerContent>
      <StatusBannerText>
        The date and time for past events cannot be edited, but you can still edit all other fields.{' '}
        <StatusBannerLink onPress={onNewEvent}>Create a new event</StatusBannerLink> to make further changes.
      </StatusBannerText>
    </StatusBannerContent>
  </WarningStatusBanner>
)
