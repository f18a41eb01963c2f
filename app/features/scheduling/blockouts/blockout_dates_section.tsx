import { space, Text, useFontScale } from 'brindo'
import { datetime, time } from 'datetime-fmt'
import { type Dispatch, type SetStateAction, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { phoneZone } from '@/date-formatting/zoned_time'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { type BlockoutValues, withAllDay, withEnd, withStart } from './blockout_values'
import { animateNextLayout, CustomDateTimePicker, FormRow, pickersAreInline, SwitchRow, Toggle } from './form_parts'
import { longDate, longDateOptions, timesAtChurch } from './wall_time'

interface BlockoutDatesSectionProps {
  /** In which the times are. */
  timeZone: string
  values: BlockoutValues
  setValues: Dispatch<SetStateAction<BlockoutValues>>
}

export function BlockoutDatesSection({ timeZone, values, setValues }: BlockoutDatesSectionProps) {
  const { start, end, isAllDay } = values
  const notice = isAllDay ? undefined : timesAtChurch(start, end, timeZone)
  return (
    <ListSegment heading="Date">
      <SwitchRow label="All Day" value={isAllDay} onChange={(isOn) => setValues((held) => withAllDay(held, isOn))} />
      <DateTimePickerSection
        label="Starts"
        isAllDay={isAllDay}
        dateTime={start}
        onSelect={(picked) => setValues((held) => withStart(held, picked))}
      />
      <DateTimePickerSection
        label="Ends"
        isAllDay={isAllDay}
        dateTime={end}
        minimumDate={start}
        onSelect={(picked) => setValues((held) => withEnd(held, picked))}
      />
      {notice && (
        <FormRow>
          <Text footnote>{notice}</Text>
        </FormRow>
      )}
    </ListSegment>
  )
}

interface DateTimePickerSectionProps {
  label: string
  isAllDay: boolean
  dateTime: Date
  minimumDate?: Date
  onSelect: (picked: Date) => void
}

function DateTimePickerSection({ label, isAllDay, dateTime, minimumDate, onSelect }: DateTimePickerSectionProps) {
  const fontScale = useFontScale()
  const [open, setOpen] = useState<'date' | 'time'>()
  const picksBothAtOnce = pickersAreInline && !isAllDay

  const toggleFor = (kind: 'date' | 'time', text: string, width: number) => (
    <View style={styles.value}>
      <Toggle
        text={text}
        accessibilityLabel={`${label} ${text}`}
        isExpanded={open === kind}
        style={{ minWidth: Math.min(width * fontScale, widestToggle) }}
        onPress={() => {
          if (pickersAreInline) animateNextLayout()
          setOpen(open === kind ? undefined : kind)
        }}
      />
    </View>
  )
  return (
    <>
      <FormRow style={styles.wrapping}>
        <Text>{label}</Text>
        <View style={[styles.wrapping, styles.values]}>
          {picksBothAtOnce
            ? toggleFor('date', datetime(dateTime, longDateOptions()), 240)
            : toggleFor('date', longDate(dateTime), 170)}
          {!pickersAreInline &&
            !isAllDay &&
            toggleFor('time', time(dateTime, { style: 'long', timeZone: phoneZone() }), 100)}
        </View>
      </FormRow>
      {open && (
        <CustomDateTimePicker
          accessibilityLabel={label}
          value={dateTime}
          mode={picksBothAtOnce ? 'datetime' : open}
          minimumDate={minimumDate}
          onSelect={onSelect}
          onClose={() => setOpen(undefined)}
        />
      )}
    </>
  )
}

/** What the narrowest phones have room for, however large the text is. */
const widestToggle = 280

const styles = StyleSheet.create({
  wrapping: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space(2) },
  values: { flexShrink: 1 },
  value: { flexShrink: 1 },
})
