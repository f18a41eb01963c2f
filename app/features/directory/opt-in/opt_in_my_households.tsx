import { Icon, space, Text, useTheme } from 'brindo'
import { Fragment, useState } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import { Modal } from '@/ui-foundation/modal/modal'
import type { Household } from '../directory_records'
import type { HouseholdPeopleData } from '../opt_in_records'
import { HouseholdSheet } from './household_sheet'
import { MyHouseholdsHeader } from './my_households_header'
import { type PhotoChoice, storedPhoto } from './photo_choice'

interface OptInMyHouseholdsProps {
  households: Household[]
  householdPeopleData: HouseholdPeopleData
  householdAvatarData: Record<string, PhotoChoice>
  updateHouseholdPeopleDataHandler: (members: HouseholdPeopleData, photo: PhotoChoice) => void
}

/** A row for each household, which opens a sheet of its own. */
export function OptInMyHouseholds(props: OptInMyHouseholdsProps) {
  const { households, householdPeopleData, householdAvatarData, updateHouseholdPeopleDataHandler } = props
  const { iconContrastLow } = useTheme()
  const [modalHousehold, setModalHousehold] = useState<Household>()
  const [modalVisible, setModalVisible] = useState(false)
  // A sheet keeps its content while it slides away; the next opening must not find it again.
  const [opening, setOpening] = useState(0)

  function selectHouseholdHandler(household: Household) {
    setModalHousehold(household)
    setOpening(opening + 1)
    setModalVisible(true)
  }
  const close = () => setModalVisible(false)

  return (
    <>
      <MyHouseholdsHeader />
      <View>
        <ItemSeparator leftPadded={false} />
        {households.map((household) => (
          <Fragment key={household.id}>
            <TouchableOpacity
              accessibilityRole="button"
              onPress={() => selectHouseholdHandler(household)}
              style={styles.row}
            >
              <Text style={styles.name}>{household.attributes.name}</Text>
              <Icon name="general#right-chevron" size={18} style={{ color: iconContrastLow }} />
            </TouchableOpacity>
            <ItemSeparator leftPadded={false} />
          </Fragment>
        ))}
      </View>
      <Modal visible={modalVisible} onRequestClose={close}>
        {modalHousehold && (
          <HouseholdSheet
            key={opening}
            household={modalHousehold}
            people={householdPeopleData}
            photoChoice={householdAvatarData[modalHousehold.id] ?? storedPhoto(modalHousehold)}
            onDone={updateHouseholdPeopleDataHandler}
            onClose={close}
          />
        )}
      </Modal>
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space(1), paddingVertical: space(2) },
  name: { flex: 1 },
})
