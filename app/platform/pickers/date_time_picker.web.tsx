import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useColorScheme } from '../device/color_scheme'
import { operatingSystem } from '../device/operating_system'
import { PlatformModal } from '../windows/modal'
import { DateTimeFields } from './date_time_fields'
import type { DateTimePickerProps } from './date_time_picker_props'

export type { DateTimePickerProps }

/** Labelled inputs: in the page as on iOS, in a dialog with "Cancel" and "OK" as on Android. */
export const DateTimePicker = (props: DateTimePickerProps) =>
  operatingSystem === 'android' ? <AndroidDialog key={props.mode} {...props} /> : <DateTimeFields {...props} />

const looks = {
  light: { panel: '#fff', text: '#000', action: '#0b57d0' },
  dark: { panel: '#2d2f31', text: '#fff', action: '#a8c7fa' },
}
const titles = { date: 'Select date', time: 'Select time', datetime: 'Select date and time' }

function AndroidDialog({ onAnswer, ...props }: DateTimePickerProps) {
  const systemScheme = useColorScheme()
  const themeVariant = props.themeVariant ?? systemScheme
  const { panel, text, action } = looks[themeVariant]
  const [picked, setPicked] = useState<Date | 'dismissed'>(props.value)
  const [shown, setShown] = useState(props.value)
  const pick = (answer: Date | 'dismissed') => {
    setPicked(answer)
    if (answer !== 'dismissed') setShown(answer)
  }
  const button = (title: string, answer: Date | 'dismissed') => (
    <Pressable role="button" onPress={() => onAnswer(answer)} style={styles.button}>
      <Text style={{ color: action, fontWeight: '500' }}>{title}</Text>
    </Pressable>
  )
  return (
    <PlatformModal transparent visible animationType="fade" onRequestClose={() => onAnswer('dismissed')}>
      <View style={styles.backdrop}>
        <View style={[styles.panel, { backgroundColor: panel }]}>
          <Text role="heading" style={[styles.title, { color: text }]}>
            {titles[props.mode]}
          </Text>
          <DateTimeFields
            {...props}
            value={shown}
            onAnswer={pick}
            themeVariant={themeVariant}
            textColor={text}
            style={null}
          />
          <View style={styles.buttons}>
            {button('Cancel', 'dismissed')}
            {button('OK', picked)}
          </View>
        </View>
      </View>
    </PlatformModal>
  )
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#00000066' },
  panel: { width: 328, maxWidth: '100%', padding: 16, borderRadius: 28 },
  title: { padding: 8, fontSize: 22 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end' },
  button: { minWidth: 64, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
})
