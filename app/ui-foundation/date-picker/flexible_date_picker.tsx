import { useTheme } from 'brindo'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { DateTimeManager } from '@/date-formatting/date_time_manager'
import { operatingSystem } from '@/platform/device/operating_system'
import { ColumnPicker, type ColumnPickerProps, type PickerItem } from '@/platform/pickers/column_picker'
import {
  type ChosenDay,
  chosenDayOf,
  fitted,
  makeDayArray,
  makeMonthArray,
  makeYearArray,
  midnightOf,
  type YearOptions,
} from './date_columns'

export interface FlexibleDatePickerProps extends YearOptions {
  date: Date
  /** Read once. A first date that is later still stays within reach. */
  maxDate?: Date | undefined
  mode?: ColumnPickerProps['mode']
  /** Gets local midnight of the day, in 1885 when it has no year. */
  onDateChange: (date: Date) => void
  useWhiteText?: boolean | undefined
}

const labels = { month: 'Month', day: 'Day', year: 'Year' }

/** Month, day and year in three columns, in the church's order. */
export function FlexibleDatePicker({
  date,
  maxDate,
  mode,
  onDateChange,
  useWhiteText,
  ...years
}: FlexibleDatePickerProps) {
  const { name: themeName } = useTheme()
  const [maximum] = useState(maxDate && (date > maxDate ? date : maxDate))
  const [chosen, setChosen] = useState(chosenDayOf(date))
  const [followed, setFollowed] = useState(date.getTime())
  if (!Object.is(followed, date.getTime())) {
    setFollowed(date.getTime())
    setChosen(chosenDayOf(date))
  }

  const column = (part: keyof ChosenDay, items: PickerItem[], countsFrom = 0) => (
    <ColumnPicker
      key={part}
      label={labels[part]}
      items={items.map(({ label, value }) => ({ label, value: value + countsFrom }))}
      value={chosen[part] + countsFrom}
      onChange={(value) => {
        const next = fitted({ ...chosen, [part]: value - countsFrom }, maximum)
        setChosen(next)
        onDateChange(midnightOf(next))
      }}
      mode={mode}
      color={useWhiteText || themeName === 'dark' ? 'white' : 'black'}
      style={styles.column}
    />
  )
  const month = column('month', makeMonthArray(chosen.year, maximum), 1)
  const day = column('day', makeDayArray(chosen.month, chosen.year, maximum))
  return (
    <View style={[styles.row, styles[operatingSystem]]}>
      {DateTimeManager.isMonthDayFormat() ? [month, day] : [day, month]}
      {column('year', makeYearArray(years, maximum))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  android: { width: '100%', height: 50, paddingLeft: 12 },
  ios: { width: '90%', height: 215, margin: 10, alignSelf: 'center' },
  column: { flex: 1 },
})
