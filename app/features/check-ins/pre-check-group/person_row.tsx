import { phone, space, spokenPicture, Text, useFontScale, useTheme } from 'brindo'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { spelled } from '@/ui-foundation/spelled'
import { SpokenIcon } from '@/ui-foundation/spoken_icon'
import { CheckInTimeRows } from '../codes/check_in_time_rows'
import type { Person } from '../data/records'
import { PersonContainer, PersonLabel, useLabelWidth } from '../parts/person_display'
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
  const labelWidth = useLabelWidth()
  const { times, hasArrived, securityCodes } = standing
  // Whoever left an earlier service may be expected at the next one.
  const checkOut = tab === TABS.checkOut || hasArrived ? standing.checkOut : undefined
  const { name, demographic_avatar_url, avatar_url } = person.attributes
  const isDone = tab === TABS.checkIn ? hasArrived : !!checkOut
  const hasOwnCode = !!onShowCode && tab === TABS.checkOut && !checkOut
  const row = (
    <PersonContainer style={isDone && styles.done}>
      <PersonLabel name={name} avatarUrl={demographic_avatar_url ?? avatar_url} style={{ flexBasis: labelWidth }}>
        <CheckInTimeRows times={times} checkOut={checkOut} />
      </PersonLabel>
      {isDone && (
        <SpokenIcon
          label={checkOut ? 'Checked out' : 'Checked in'}
          name="general#check"
          size={20 * fontScale}
          style={{ color: checkOut ? text3 : textSuccess }}
          place={styles.besideName}
        />
      )}
      {hasOwnCode && <ShowBarCodeButton securityCodes={securityCodes} />}
    </PersonContainer>
  )
  if (!hasOwnCode) return row
  return (
    <TouchableOpacity accessibilityRole="button" onPress={onShowCode}>
      {row}
    </TouchableOpacity>
  )
}

/** It only looks like one: the whole row is pressed. Where it would leave the name no room, it goes below. */
function ShowBarCodeButton({ securityCodes }: { securityCodes: string[] }) {
  const { borderContrastHigh } = useTheme()
  return (
    <View
      {...spokenPicture(securityCodes.map(spelled).join(', '))}
      style={[styles.codeBox, styles.besideName, { borderColor: borderContrastHigh }]}
    >
      {securityCodes.map((code) => (
        <Text key={code} aria-hidden style={styles.code}>
          {code}
        </Text>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  done: { opacity: 0.5 },
  besideName: { marginTop: space(1) },
  codeBox: { marginLeft: 'auto', paddingHorizontal: space(1), borderWidth: 1, borderRadius: 4 },
  code: { fontFamily: phone() === 'ios' ? 'Menlo' : 'monospace' },
})
