import { useFocusEffect } from '@react-navigation/native'
import { type RefObject, useCallback, useRef } from 'react'
import type { TextInputInstance, TextInstance } from 'react-native'
import { readFrom } from '@/platform/device/announce'
import { hasFocusedField } from '@/platform/gestures/keyboard'

/**
 * By then the screens have stopped moving: while they do, the keyboard would make them stutter, and TalkBack takes the
 * new one for invisible.
 */
const TRANSITION_TIME = 500

/** Goes to a part of the screen each time that comes to the front. */
function useArrival<Part>(part: RefObject<Part | null>, goTo: (part: Part) => void): void {
  useFocusEffect(
    useCallback(() => {
      const timer = setTimeout(() => part.current && goTo(part.current), TRANSITION_TIME)
      return () => clearTimeout(timer)
    }, [part, goTo]),
  )
}

const writeIn = (field: TextInputInstance) => hasFocusedField() || field.focus()

/** Puts the caret into the field each time its screen comes to the front, unless somebody writes elsewhere already. */
export const useFocusOnReturn = (field: RefObject<TextInputInstance | null>): void => useArrival(field, writeIn)

/** For the first text of a screen without a field: a screen reader would go on where the last press was. */
export function useFirstText() {
  const text = useRef<TextInstance>(null)
  useArrival(text, readFrom)
  return text
}
