import { space } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { FrequencyDatesList, FrequencyList, FrequencyStartList, startDateText } from '../pickers/frequency_lists'
import { PickerSheet } from '../pickers/picker_sheet'
import { usePicker } from '../pickers/use_picker'
import { isOneTime } from '../rules/donation_bodies'
import { type FrequencyDateOption, frequencyDates } from '../rules/schedules'
import type { RecurringDonationSchedules } from '../service/giving_records'
import { SelectionButton } from './selection_button'
import type { Frequency } from './use_frequency'

type FrequencyGroupProps = Frequency & { schedules: RecurringDonationSchedules }

export function FrequencyGroup(props: FrequencyGroupProps) {
  const { frequency, day, startDate, occurrences, schedules, setRhythm } = props
  const frequencies = usePicker((name: string) =>
    setRhythm({
      frequency: name,
      day: name === frequency ? day : (frequencyDates(name, schedules)[0] ?? null),
    }),
  )
  const days = usePicker((picked: FrequencyDateOption) => setRhythm({ frequency, day: picked }))
  const starts = usePicker(props.pickStartDate)

  return (
    <View style={styles.group}>
      <SelectionButton title="Frequency" buttonText={frequency} onPress={frequencies.open} />
      {!isOneTime(frequency) && (
        <>
          <SelectionButton buttonText={day?.displayName ?? ''} onPress={days.open} />
          <SelectionButton
            buttonText={startDate ? `Starting ${startDateText(startDate)}` : 'Loading start dates...'}
            disabled={!startDate}
            onPress={starts.open}
          />
        </>
      )}
      <PickerSheet name="Frequency" {...frequencies}>
        <FrequencyList schedules={schedules} selected={frequency} onPress={frequencies.pick} />
      </PickerSheet>
      <PickerSheet name="Frequency date" {...days}>
        <FrequencyDatesList frequency={frequency} schedules={schedules} selected={day?.name} onPress={days.pick} />
      </PickerSheet>
      <PickerSheet name="Start date" {...starts}>
        <FrequencyStartList occurrences={occurrences} selected={startDate} onPress={starts.pick} />
      </PickerSheet>
    </View>
  )
}

const styles = StyleSheet.create({ group: { gap: space(1) } })
