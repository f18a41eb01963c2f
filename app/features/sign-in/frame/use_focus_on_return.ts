import { useFocusEffect } from '@react-navigation/native'
import { type RefObject, useCallback } from 'react'
import type { TextInputInstance } from 'react-native'
import { hasFocusedField } from '@/platform/gestures/keyboard'

/** By then the screens have stopped moving: while they do, the keyboard would make them stutter. */
const TRANSITION_TIME = 500

/** Puts the caret into the field each time its screen comes to the front, unless somebody writes elsewhere already. */
export function useFocusOnReturn(field: RefObject<TextInputInstance | null>): void {
  useFocusEffect(
    useCallback(() => {
      const timer = setTimeout(() => {
        if (!hasFocusedField()) field.current?.focus()
      }, TRANSITION_TIME)
      return () => clearTimeout(timer)
    }, [field]),
  )
}
