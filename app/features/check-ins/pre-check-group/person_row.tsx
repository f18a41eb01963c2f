import { Icon, phone, space, Text, useFontScale, useTheme } from 'brindo'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import type { Person } from '../data/records'
import { PersonContainer, PersonLabel } from '../parts/person_display'
import { CheckInTimeRows } from './check_in_time_rows'
import { type PersonStanding, TABS, type Tab } from './person_standing'

interface PersonRowProps {
  person: Person
  standing: PersonStanding
  tab: Tab
  /** Only where the household has several codes. */
  onShowCode: (() => void) | undefined
}

export function PersonRow({ person, standing, tab, onShowCode }: PersonRowProps) {
  const { textSuccess, text3 } = useTheme()
  const fontScale = useFontScale()
  const { preChecks, hasCheckIn, checkOut, securityCode } = standing
  const isDone = tab === TABS.checkIn ? hasCheckIn : !!checkOut
  const hasOwnCode = !!onShowCode && tab === TABS.checkOut && !checkOut
  const row = (
    <PersonContainer style={isDone && styles.done}>
      <PersonLabel name={person.attributes.name} avatarUrl={person.attributes.demographic_avatar_url}>
        <CheckInTimeRows preChecks={preChecks} checkOut={checkOut} />
      </PersonLabel>
      {isDone && (
        <Icon
          name="general#check"
          size={20 * fontScale}
          style={[styles.besideName, { color: checkOut ? text3 : textSuccess }]}
        />
      )}
      {hasOwnCode && <ShowBarCodeButton securityCode={securityCode} />}
    </PersonContainer>
  )
  if (!hasOwnCode) return row
  return (
    <TouchableOpacity accessibilityRole="button" onPress={onShowCode}>
      {row}
    </TouchableOpacity>
  )
}

/** It only looks like one: the whole row is pressed. Grown without end, it would leave the name no room. */
function ShowBarCodeButton({ securityCode }: { securityCode: string | undefined }) {
  const { borderContrastHigh } = useTheme()
  return (
    <View style={[styles.codeBox, styles.besideName, { borderColor: borderContrastHigh }]}>
      <Text maxFontSizeMultiplier={1.3} style={styles.code}>
        {securityCode}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  done: { opacity: 0.5 },
  besideName: { marginTop: space(1) },
  codeBox: { paddingHorizontal: space(1), borderWidth: 1, borderRadius: 4 },
  code: { fontFamily: phone() === 'ios' ? 'Menlo' : 'monospace' },
})
