/*
 * Lists the households and opens the tapped one in a sheet for editing. A single sheet serves all
 * rows, and its subject tells which household it shows. The current people and photo choices come
 * down from the owner, and "Done" in the sheet sends the edited ones back up through
 * `updateHouseholdPeopleDataHandler`.
 */
import { Icon, space, Text, useTheme } from 'brindo'
import { Fragment } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import { Sheet, useSheet } from '@/ui-foundation/modal/sheet'
import type { Household } from '../directory_records'
import type { HouseholdPeopleData } from '../opt_in_records'
import { HouseholdSheet } from './household_sheet'
import { MyHouseholdsHeader } from './my_households_header'
import { type PhotoChoice, storedPhoto } from './photo_choice'

interface OptInMyHouseholdsProps {
  households: Household[]
  /**
   * Covers the people of all households; the sheet picks out its own members.
   */
  householdPeopleData: HouseholdPeopleData
  /**
   * Keyed by household id. Where an entry is missing the sheet starts from the stored photo, and
   * where there is one, reopening the sheet shows the photo chosen before, though it is not saved
   * yet.
   */
  householdAvatarData: Record<string, PhotoChoice>
  /**
   * Gets the members of the one household that was edited, not the full map.
   */
  updateHouseholdPeopleDataHandler: (members: HouseholdPeopleData, photo: PhotoChoice) => void
}

/** A row for each household, which opens a sheet of its own. */
export function OptInMyHouseholds(props: OptInMyHouseholdsProps) {
  const { households, householdPeopleData, householdAvatarData, updateHouseholdPeopleDataHandler } = props
  const { iconContrastLow } = useTheme()
  const sheet = useSheet<Household>()
  // Empty until a row has been tapped, hence the check before the sheet's content is drawn.
  const household = sheet.subject

  return (
    <>
      <MyHouseholdsHeader />
      <View>
        <ItemSeparator leftPadded={false} />
        {households.map((household) => (
          <Fragment key={household.id}>
            <TouchableOpacity accessibilityRole="button" onPress={() => sheet.open(household)} style={styles.row}>
              <Text style={styles.name}>{household.attributes.name}</Text>
              <Icon name="general#right-chevron" size={18} style={{ color: iconContrastLow }} />
            </TouchableOpacity>
            <ItemSeparator leftPadded={false} />
          </Fragment>
        ))}
      </View>
      <Sheet of={sheet}>
        {household && (
          <HouseholdSheet
            household={household}
            people={householdPeopleData}
            photoChoice={householdAvatarData[household.id] ?? storedPhoto(household)}
            onDone={updateHouseholdPeopleDataHandler}
            onClose={sheet.close}
          />
        )}
      </Sheet>
    </>
  )
}

/**
 * The name takes the free width, which pushes the arrow to the end of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space(1), paddingVertical: space(2) },
  name: { flex: 1 },
})
