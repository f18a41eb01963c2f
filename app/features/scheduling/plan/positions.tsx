import { space, spokenGroup, Text, ToggleGroup, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import type { Schedule } from '../schedule_records'
import {
  acceptRow,
  declineRow,
  getConfirmedSchedulesWithSplitTeams,
  getUnconfirmedSchedulesWithSplitTeams,
  isDeclined,
  isOpenToAnswer,
  isPending,
  type PositionRow,
  processConfirmOverridesToggle,
  rowLabel,
  wayToAnswer,
} from './plan_choices'
import { ScheduleMark } from './schedule_mark'
import type { PlanResponse } from './use_plan_response'

type Choosing = Pick<PlanResponse, 'choices' | 'setChoices'>

export function PositionAndTeamsRenderer({ schedules, ...choosing }: Choosing & { schedules: Schedule[] }) {
  const { tint2, surface0 } = useTheme()
  const rows = [...getUnconfirmedSchedulesWithSplitTeams(schedules), ...getConfirmedSchedulesWithSplitTeams(schedules)]
  const hasToggles = wayToAnswer(schedules, choosing.choices) === 'toggles'
  // Their toggles stand on "Accept" from the start.
  const hasNotResponded = rows.length > 0 && rows.every(isPending)
  return (
    <View style={[styles.box, { backgroundColor: tint2 }]}>
      {rows.map((row, index) => {
        const label = rowLabel(row)
        return (
          <View
            key={`${row.id}:${row.splitTeamTime?.id}`}
            {...spokenGroup(label)}
            style={[styles.line, index > 0 && { borderTopWidth: 1, borderTopColor: surface0 }]}
          >
            <Position row={row} label={label} {...choosing} />
            {hasToggles && isOpenToAnswer(row, choosing.choices) && (
              <AnswerToggle row={row} label={label} {...choosing} />
            )}
          </View>
        )
      })}
      {(hasNotResponded || rows.length === 1) && (
        <Text footnote style={styles.footnote}>
          {hasNotResponded ? 'You have not responded.' : 'This position is confirmed.'}
        </Text>
      )}
    </View>
  )
}

function Position({ row, label, setChoices }: Choosing & { row: PositionRow; label: string }) {
  const toggleChange = () => setChoices((held) => processConfirmOverridesToggle(held, row))
  return (
    <View style={styles.position}>
      <ScheduleMark mark={isPending(row) ? 'pending' : 'confirmed'} />
      <Text
        tertiary
        style={styles.label}
        {...(!isPending(row) && { accessibilityRole: 'button', onPress: toggleChange })}
      >
        {label}
      </Text>
    </View>
  )
}

function AnswerToggle({ row, label, choices, setChoices }: Choosing & { row: PositionRow; label: string }) {
  const { buttonSuccess, buttonError } = useTheme()
  const declined = isDeclined(row, choices)
  const options = [
    { text: 'Accept', selected: !declined, bgColor: buttonSuccess, choose: acceptRow },
    { text: 'Decline', selected: declined, bgColor: buttonError, choose: declineRow },
  ].map(({ bgColor, choose, ...option }) => ({
    ...option,
    accessibilityLabel: `${option.text}, ${label}`,
    selectedProps: { bgColor },
    onPress: () => setChoices((held) => choose(held, row)),
  }))
  return <ToggleGroup buttonType="minor" options={options} style={styles.toggle} />
}

const styles = StyleSheet.create({
  box: { borderRadius: 4 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space(1), padding: space(1.5) },
  position: { flexDirection: 'row', alignItems: 'flex-start', flex: 1, minWidth: 120 },
  label: { flex: 1 },
  toggle: { marginLeft: 'auto' },
  footnote: { paddingHorizontal: space(1.5), paddingBottom: space(1.5) },
})
