import { Heading, Icon, platformMargin, Row, ScrollView, space, Text, useTheme } from 'brindo'
import { datetime } from 'datetime-fmt'
import { StyleSheet, View } from 'react-native'
import { churchZone, inChurchZone } from '@/date-formatting/zoned_time'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { Modal } from '@/ui-foundation/modal/modal'
import { ModalHeader } from '@/ui-foundation/modal/modal_header'
import { timeName } from '../schedule_records'
import { scheduleStyles } from '../schedule_styles'
import { bold, CenteredLoader } from '../screen_parts'
import { useSignupSheet } from './sheet_reads'
import type { SheetTime } from './sheet_records'

interface SheetIds {
  availableSignupId: string
  signupSheetId: string
}

export function SignupSheetInfo({ onSelect, onClose, ...ids }: SheetIds & Record<'onSelect' | 'onClose', () => void>) {
  const select = (
    <Modal.HeaderDoneButton accessibilityLabel="Select signup sheet" onPress={onSelect}>
      Select
    </Modal.HeaderDoneButton>
  )
  return (
    <Modal.Content aboveEdge>
      <ModalHeader title="Time information" closeModalHandler={onClose} headerRight={select} />
      <Loaded what="the times" icon="services-o" loading={<CenteredLoader />}>
        <Detail {...ids} />
      </Loaded>
    </Modal.Content>
  )
}

function Detail({ availableSignupId, signupSheetId }: SheetIds) {
  const sheet = useSignupSheet(availableSignupId, signupSheetId)
  if (!sheet) return <BlankState iconName="services-o" message="No time info to show." />
  const { title, position_name, team_name, conflicts, times } = sheet
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View>
        <Heading level={2}>{title}</Heading>
        <Text secondary>{`${position_name} (${team_name})`}</Text>
      </View>
      {conflicts.length > 0 && <Conflicts texts={conflicts} />}
      {times.length > 0 && <Heading level={4}>Times</Heading>}
      {times.map((time, index) => (
        <TimeRow key={index} {...time} />
      ))}
    </ScrollView>
  )
}

function Conflicts({ texts }: { texts: string[] }) {
  const { tint2, textError } = useTheme()
  return (
    <View style={[styles.conflicts, { backgroundColor: tint2 }]}>
      <Text style={bold}>Conflicts</Text>
      {texts.map((text, index) => (
        <View key={index} style={styles.conflict}>
          <Icon name="general#info-circle" style={[scheduleStyles.infoIcon, { color: textError }]} />
          <Text secondary style={styles.conflictText}>
            {text}
          </Text>
        </View>
      ))}
    </View>
  )
}

function TimeRow({ starts_at, time_name, time_type }: SheetTime) {
  const start = inChurchZone(starts_at)
  return (
    <Row
      graphic={{ month: start.format('MMM'), day: start.format('D') }}
      title={datetime(starts_at, { style: 'relative', timeZone: churchZone() })}
      subtitle={timeName(time_name, time_type)}
    />
  )
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: platformMargin, paddingVertical: space(3), gap: space(2) },
  conflicts: { borderRadius: 4, padding: space(1.5), gap: space(1) },
  conflict: { flexDirection: 'row', alignItems: 'center' },
  conflictText: { flex: 1 },
})
