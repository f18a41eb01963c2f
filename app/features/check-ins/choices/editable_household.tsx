/*
 * Lists a household's people with a checkbox each and opens the sheet with times and locations for
 * one of them at a time. Ticking asks the service for a recommendation, which fills the person's
 * choices when it arrives; unticking empties them at once. The tick is derived from the choices,
 * so changes made in the sheet show in the list without being passed back. People who are already
 * checked in appear in neither.
 */
import { Icon, Spinner, space, useTheme } from 'brindo'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { initials } from '@/core-services/session/person_names'
import type { HouseholdAtEvent, Person } from '../data/records'
import { HouseholdList } from '../parts/household_list'
import { PersonContainer } from '../parts/person_display'
import { usePersonSheet } from '../parts/use_person_sheet'
import { CheckBoxDisplay } from './check_box_display'
import { useBuildRecommendedCheckInTime } from './choice_hooks'
import { EditCheckInTimeModal } from './edit_check_in_time_modal'
import { usePreChecks, useRemovePreCheck } from './pre_checks_context'
import { usePreCheckAttributes } from './settled_choices'

interface EditableHouseholdProps extends HouseholdAtEvent {
  eventName?: string | undefined
  /** The ids of those for whom it is too late to choose. */
  alreadyCheckedIn?: string[]
}

/** Who comes, when and to which room. */
export function EditableHousehold({ alreadyCheckedIn = [], ...household }: EditableHouseholdProps) {
  // The person and the visibility are separate, so the sheet can be hidden while it still knows
  // whom it is about.
  const { personId, isVisible, openFor, close } = usePersonSheet()
  const { saved } = usePreChecks()
  // Whoever has left the household since can still be taken off. Only the id is known.
  const others = Object.keys(saved).map((id) => ({ type: 'Person', id, attributes: { name: 'Another person' } }))
  // The same ids hide the row and the sheet: if a person is checked in while the sheet is open for
  // them, their id turns up in alreadyCheckedIn and the sheet closes by itself.
  return (
    <>
      <HouseholdList
        {...household}
        guests={others}
        isListed={({ id }) => !alreadyCheckedIn.includes(id)}
        renderItem={(person) => <EditPerson person={person} onEdit={() => openFor(person.id)} />}
      />
      {personId && (
        <EditCheckInTimeModal
          personId={personId}
          modal={{ isVisible: isVisible && !alreadyCheckedIn.includes(personId), close }}
        />
      )}
    </>
  )
}

function EditPerson({ person, onEdit }: { person: Person; onEdit: () => void }) {
  const { name, avatar_url } = person.attributes
  // One chosen time is enough for a tick. Switching off the last one in the sheet therefore
  // unticks the person here too.
  const isChecked = usePreCheckAttributes(person.id).length > 0
  const remove = useRemovePreCheck(person.id)
  // Removing takes effect at once, but a recommendation has to be awaited. The row stays unticked
  // meanwhile and shows the spinner.
  const recommendation = useBuildRecommendedCheckInTime(person.id)
  return (
    <PersonContainer>
      <CheckBoxDisplay
        personId={person.id}
        name={name}
        avatarUrl={avatar_url}
        initials={initials(person)}
        checked={isChecked}
        onPress={isChecked ? remove : recommendation.start}
      />
      {isChecked && <EditCheckInButton name={name} onPress={onEdit} />}
      {!isChecked && recommendation.isPending && <UncheckedPersonSpinner />}
    </PersonContainer>
  )
}

/**
 * Stands in for the edit button while the recommendation is on its way. Both share besideName, so
 * they have the same margins.
 */
const UncheckedPersonSpinner = () => (
  <View style={[styles.spinner, styles.besideName]}>
    <Spinner size={24} />
  </View>
)

/**
 * The icon has no text of its own, so the label says whose times it edits. The hitSlop enlarges
 * the touch area of the small button by 10 on each side.
 */
function EditCheckInButton({ name = '', onPress }: { name: string | undefined; onPress: () => void }) {
  const { brand } = useTheme()
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={`Edit times and locations for ${name}`}
      hitSlop={10}
      onPress={onPress}
      style={[styles.edit, styles.besideName, { borderColor: brand }]}
    >
      <Icon name="general#pencil" size={14} style={{ color: brand }} />
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  edit: { paddingHorizontal: space(1.5), paddingVertical: space(0.5), borderWidth: 1, borderRadius: 20 },
  spinner: { width: 24, height: 24 },
  besideName: { marginTop: space(1), marginLeft: 'auto' },
})
