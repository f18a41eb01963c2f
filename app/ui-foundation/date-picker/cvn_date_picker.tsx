import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import { operatingSystem } from '@/platform/device/operating_system'
import { localDateOf } from './date_columns'
import { FlexibleDatePicker, type FlexibleDatePickerProps } from './flexible_date_picker'

interface CVNDatePickerProps extends Omit<FlexibleDatePickerProps, 'date' | 'mode'> {
  /** Read once. "YYYY-MM-DD" is that day on this phone. */
  date: Date | string | number
}

// Wheels need more room than drop-downs.
const fullHeight = operatingSystem === 'android' ? 50 : 235

/** The three columns of a date, which unfold and keep what is chosen. */
export function CVNDatePicker({ date: firstDate, onDateChange, ...options }: CVNDatePickerProps) {
  const [date, setDate] = useState(() => localDateOf(firstDate))
  const [height] = useState(() => new Animated.Value(1))
  useEffect(() => {
    const unfolding = Animated.timing(height, { toValue: fullHeight, duration: 300, useNativeDriver: false })
    unfolding.start()
    return () => unfolding.stop()
  }, [height])

  const change = (picked: Date) => {
    setDate(picked)
    onDateChange(picked)
  }
  return (
    <Animated.View style={{ height, justifyContent: 'center', overflow: 'hidden' }}>
      <FlexibleDatePicker {...options} date={date} mode="dropdown" onDateChange={change} />
    </Animated.View>
  )
}
