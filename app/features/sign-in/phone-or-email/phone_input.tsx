import { Input, useFontScale, useTheme } from 'brindo'
import { useContext, useLayoutEffect, useRef } from 'react'
import { StyleSheet, type TextInputInstance } from 'react-native'
import { GlobalsContext } from '@/core-services/session/globals_context'
import { useWindowDimensions } from '@/platform/device/display'
import { operatingSystem } from '@/platform/device/operating_system'
import { useFocusOnReturn } from '../frame/arrival'
import { changedPhoneNumber, formatPhoneNumber } from './phone_number'

/** On phones no taller than this the offered number would cover the button. */
const SHORT_WINDOW = 568

/** Of a whole number in the usual text size. */
const NUMBER_WIDTH = 200
const SMALLEST_MARGIN = 16

/** Large letters grow and the insets shrink only as far as a whole number stays in sight. */
function useNumberLayout(windowWidth: number) {
  const room = windowWidth - 2 * SMALLEST_MARGIN
  const maxFontSizeMultiplier = (room - 2 * SMALLEST_MARGIN) / NUMBER_WIDTH
  const fontScale = useFontScale(maxFontSizeMultiplier)
  return { maxFontSizeMultiplier, inset: Math.min(40 * fontScale, (room - NUMBER_WIDTH * fontScale) / 2) }
}

/** Takes a number of ten digits and keeps them for the screens that follow. */
export function PhoneInput({ onSubmitEditing }: { onSubmitEditing: () => void }) {
  const { brand } = useTheme()
  const { width, height } = useWindowDimensions()
  const offersOwnNumber = height > SHORT_WINDOW
  const { maxFontSizeMultiplier, inset } = useNumberLayout(width)
  const { globals, setGlobal } = useContext(GlobalsContext)
  const text = formatPhoneNumber(globals.auth.phoneNumber)
  const field = useRef<TextInputInstance>(null)
  useFocusOnReturn(field)

  // Each prompt begins empty, before anybody sees the number of an earlier one.
  useLayoutEffect(() => setGlobal('auth', 'phoneNumber', ''), [setGlobal])

  return (
    <Input
      ref={field}
      primary
      autoFocus
      autoCorrect
      value={text}
      onChangeText={(newText) => setGlobal('auth', 'phoneNumber', changedPhoneNumber(newText, text))}
      onSubmitEditing={onSubmitEditing}
      placeholder="(000)000-0000"
      accessibilityLabel="Phone number input textfield"
      keyboardType={operatingSystem === 'ios' ? 'numbers-and-punctuation' : 'numeric'}
      textContentType={offersOwnNumber ? 'telephoneNumber' : 'none'}
      autoComplete={offersOwnNumber ? 'tel' : 'off'}
      returnKeyType="next"
      selectionColor={brand}
      caretHidden={false}
      maxFontSizeMultiplier={maxFontSizeMultiplier}
      style={[styles.field, { paddingHorizontal: inset }]}
    />
  )
}

const styles = StyleSheet.create({
  field: { alignSelf: 'center', minWidth: 275, textAlign: 'left', letterSpacing: 1.5 },
})
