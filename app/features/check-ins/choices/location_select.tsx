/*
 * Shows the chosen location of one time in a field, and opens a sheet with the allowed locations
 * to pick another. A pick goes into the shared choices and closes the sheet; the new location then
 * comes back down through selectedLocation. The list can be long, so it is virtualised and gets
 * its props for loading more from the same query result that supplies the records.
 */
import { FlashList } from '@shopify/flash-list'
import { Icon, platformMargin, space, Text, useTheme } from 'brindo'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { growing } from '@/ui-foundation/lists/growing'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import type { useAvailableLocationsForPerson } from '../data/choices_api'
import { type Location, REGULAR } from '../data/records'
import { MilestonePill } from '../parts/check_in_time_details_display'
import { DoneSheet } from '../parts/done_sheet'
import { ChoiceField, fieldSpacing } from './choice_field'
import { useUpdatePreCheckForPersonAndEventTime } from './pre_checks_context'

interface LocationSelectProps {
  personId: string
  eventTimeId: string
  timeName: string | undefined
  /**
   * If it isn't among the allowed records, no row in the sheet is marked, but the field still
   * shows its name.
   */
  selectedLocation: Location
  /**
   * The whole result of the hook, since growing needs more of it than the records.
   */
  allowed: ReturnType<typeof useAvailableLocationsForPerson>
}

export function LocationSelect({ personId, eventTimeId, timeName, selectedLocation, allowed }: LocationSelectProps) {
  const modal = useModal()
  const update = useUpdatePreCheckForPersonAndEventTime(eventTimeId, personId)
  // No option_ids are sent, which leaves them to the reducer: picking the hall again keeps the
  // options chosen there, while moving from the hall to the cafe clears them.
  const choose = ({ id }: Location) => {
    update({ location: { id }, kind: REGULAR })
    modal.close()
  }
  return (
    <>
      <ChoiceField
        label="Location"
        value={selectedLocation.attributes.name}
        spokenDetails={[selectedLocation.attributes.milestone, timeName]}
        onPress={modal.open}
        style={fieldSpacing}
      >
        <Milestone location={selectedLocation} />
      </ChoiceField>
      <DoneSheet title="Locations" modal={modal}>
        <FlashList
          data={allowed.records}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => (
            <LocationRow location={item} isSelected={item.id === selectedLocation.id} onPress={() => choose(item)} />
          )}
          {...growing(allowed)}
        />
      </DoneSheet>
    </>
  )
}

/**
 * The double negation turns a missing or empty name into false, which renders as nothing. React
 * Native doesn't accept a bare string outside a Text.
 */
const Milestone = ({ location: { attributes } }: { location: Location }) =>
  !!attributes.milestone && <MilestonePill milestoneName={attributes.milestone} truncateLength={35} />

interface LocationRowProps {
  location: Location
  isSelected: boolean
  onPress: () => void
}

/**
 * A radio, because picking one location replaces the other. The aria-checked value tells a screen
 * reader what the check mark shows to the eye.
 */
function LocationRow({ location, isSelected, onPress }: LocationRowProps) {
  const { textSuccess } = useTheme()
  return (
    <>
      <TouchableOpacity accessibilityRole="radio" aria-checked={isSelected} onPress={onPress} style={styles.row}>
        <View style={styles.texts}>
          <Text>{location.attributes.name}</Text>
          <Milestone location={location} />
        </View>
        {isSelected && <Icon name="general#check" size={16} style={{ color: textSuccess }} />}
      </TouchableOpacity>
      <ItemSeparator leftPadded={false} />
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: platformMargin, paddingVertical: space(2) },
  texts: { flex: 1 },
})
