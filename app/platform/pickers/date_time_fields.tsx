import { useState } from 'react'
import { View } from 'react-native'
import { fieldStyle } from './browser_field_style'
import type { DateTimePickerProps } from './date_time_picker_props'
import { instantOf, type WallClock, wallClockAt } from './wall_clock'

const kindsOf = { date: ['date'], time: ['time'], datetime: ['date', 'time'] } as const
const names = { date: 'Date', time: 'Time' }
// A year is typed digit by digit: "0019" is on the way to 1990.
const isWhole = { date: /^[1-9]\d{3}-/, time: /^\d\d:\d\d$/ }

/** The browser's inputs "Date" and "Time". */
export function DateTimeFields(props: DateTimePickerProps) {
  const { value, mode, minimumDate, maximumDate, timeZone, onAnswer } = props
  const [typed, setTyped] = useState<Partial<WallClock>>({})
  const shown = wallClockAt(value, timeZone)
  const dayOf = (limit: Date | undefined) => limit && wallClockAt(limit, timeZone).date

  const change = (kind: keyof WallClock, input: HTMLInputElement) => {
    setTyped({ [kind]: input.value })
    if (input.value === '' && !input.validity.badInput) return onAnswer('dismissed')
    if (!isWhole[kind].test(input.value)) return
    const seconds = kind === 'date' ? value.getUTCSeconds() * 1000 + value.getUTCMilliseconds() : 0
    const picked = instantOf({ ...shown, [kind]: input.value }, timeZone).getTime() + seconds
    const earliest = minimumDate?.getTime() ?? -Infinity
    onAnswer(new Date(Math.min(Math.max(picked, earliest), maximumDate?.getTime() ?? Infinity)))
  }

  return (
    <View
      role="group"
      aria-label={props.accessibilityLabel}
      testID={props.testID}
      style={[{ flexDirection: 'row', gap: 8, padding: 8 }, props.style]}
    >
      {kindsOf[mode].map((kind) => (
        <input
          key={kind}
          type={kind}
          aria-label={names[kind]}
          value={typed[kind] ?? shown[kind]}
          {...(kind === 'date' && { min: dayOf(minimumDate), max: dayOf(maximumDate) ?? '9999-12-31' })}
          onChange={({ target }) => change(kind, target)}
          onBlur={() => setTyped({})}
          style={{ ...fieldStyle, colorScheme: props.themeVariant ?? 'light dark', color: props.textColor }}
        />
      ))}
    </View>
  )
}
