import SystemPicker, { DateTimePickerAndroid } from '@react-native-community/datetimepicker'
import { useEffect, useEffectEvent } from 'react'
import { announce } from '../device/announce'
import { operatingSystem } from '../device/operating_system'
import type { DateTimePickerProps } from './date_time_picker_props'

export type { DateTimePickerProps }

/** The system's picker of a date, a time or both. */
export const DateTimePicker = (props: DateTimePickerProps) =>
  operatingSystem === 'android' ? <AndroidDialog {...props} /> : <IosPicker {...props} />

const limitsOf = ({ minimumDate, maximumDate, timeZone }: DateTimePickerProps) => ({
  ...(minimumDate && { minimumDate }),
  ...(maximumDate && { maximumDate }),
  ...(timeZone && { timeZoneName: timeZone }),
})

function IosPicker(props: DateTimePickerProps) {
  const { value, mode, display = 'inline', onAnswer, themeVariant, textColor } = props
  return (
    <SystemPicker
      value={value}
      mode={mode}
      display={display}
      {...limitsOf(props)}
      {...(themeVariant && { themeVariant })}
      {...(textColor && { textColor })}
      accessibilityLabel={props.accessibilityLabel}
      style={props.style}
      testID={props.testID}
      onValueChange={(_event, date) => onAnswer(date)}
      onDismiss={() => onAnswer('dismissed')}
    />
  )
}

// The library's component would open its dialog anew at every drawing, and lose what was chosen so far.
function AndroidDialog(props: DateTimePickerProps) {
  const answer = useEffectEvent(props.onAnswer)
  const ask = useEffectEvent((mode: 'date' | 'time', value: Date | undefined, onValue: (date: Date) => void) =>
    DateTimePickerAndroid.open({
      mode,
      value: value ?? props.value,
      display: props.display === 'spinner' ? 'spinner' : 'default',
      is24Hour: false,
      ...limitsOf(props),
      testID: props.testID,
      onValueChange: (_event, date) => onValue(date),
      onDismiss: () => answer('dismissed'),
    }),
  )
  const { mode } = props
  const sayWhatIsChosen = useEffectEvent(() => props.accessibilityLabel && announce(props.accessibilityLabel))
  useEffect(() => {
    // The system's dialogs take no title.
    sayWhatIsChosen()
    // Android has no dialog for both: the time follows the date.
    if (mode === 'datetime') ask('date', undefined, (day) => ask('time', day, answer))
    else ask(mode, undefined, answer)
    return () => {
      if (mode !== 'time') DateTimePickerAndroid.dismiss('date')
      if (mode !== 'date') DateTimePickerAndroid.dismiss('time')
    }
  }, [mode])
  return null
}
