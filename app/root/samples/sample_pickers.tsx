/*
 * Opens a picker for a date, a time or both, and tells the page above what was answered. The
 * chosen value and the mode live in DateAndTime, while the last answer lives in SamplePickers and
 * is changed through tell. The picker exists only while a mode is set.
 */
import { Button, Heading, platformMargin, space, Text, useTheme } from 'brindo'
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { operatingSystem } from '@/platform/device/operating_system'
import { DateTimePicker } from '@/platform/pickers/date_time_picker'

type Telling = { tell: (answer: string) => void }

/** Pickers: every answer shows at the top. */
export function SamplePickers() {
  const [answer, setAnswer] = useState('nothing yet')
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text role="status">Last answer: {answer}</Text>
      <Heading level={3}>Date and time in Berlin, from March 2027</Heading>
      <DateAndTime tell={setAnswer} />
    </ScrollView>
  )
}

/**
 * The offset is that of Berlin in winter, so this is midnight there on the first of March, though
 * 23:00 on 28 February in UTC.
 */
const earliest = new Date('2027-03-01T00:00:00+01:00')

function DateAndTime({ tell }: Telling) {
  const { name, text1 } = useTheme()
  const [value, setValue] = useState(new Date('2027-03-14T09:30:00+01:00'))
  const [mode, setMode] = useState<'date' | 'time' | 'datetime'>()
  // Dismissing is reported but leaves the value alone. An answer is told in UTC: 09:30 in Berlin
  // on 14 March reads 08:30 with a Z at the end.
  const take = (answer: Date | 'dismissed') => {
    // On Android each answer takes the picker away. If the mode stayed set, pressing the same
    // button again would change no state and open nothing. Elsewhere the picker stays for further
    // changes.
    if (operatingSystem === 'android') setMode(undefined)
    if (answer !== 'dismissed') setValue(answer)
    tell(answer === 'dismissed' ? answer : answer.toISOString())
  }
  return (
    <>
      <View style={styles.choices}>
        <Button minor text="Pick a date" onPress={() => setMode('date')} />
        <Button minor text="Pick a time" onPress={() => setMode('time')} />
        <Button minor text="Pick both" onPress={() => setMode('datetime')} />
      </View>
      {mode && (
        <DateTimePicker
          value={value}
          mode={mode}
          minimumDate={earliest}
          timeZone="Europe/Berlin"
          themeVariant={name}
          textColor={text1}
          onAnswer={take}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  page: { padding: platformMargin, gap: space(1) },
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: space(1) },
})
