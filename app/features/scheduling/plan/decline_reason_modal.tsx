/*
 * Asks for an optional reason before declines are sent. The text lives in local state until the
 * button in the header hands it to processSubmit; closing passes nothing on. Above the input
 * stands the summary of answers, since the sheet can cover the positions themselves.
 */
import { Input, platformMargin, space, Text, useTheme } from 'brindo'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { useWindowDimensions } from '@/platform/device/display'
import { KeyboardAwareScrollView } from '@/platform/gestures/keyboard'
import { Modal } from '@/ui-foundation/modal/modal'
import { ModalHeader } from '@/ui-foundation/modal/modal_header'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { scheduleStyles } from '../schedule_styles'

interface DeclineReasonModalProps {
  /**
   * Used here for the number on the button alone. A schedule declined whole is one id, however
   * many times it has.
   */
  declines: string[]
  declineReason: string | null
  /** What is sent with the reason: on an iPhone the sheet hides the positions. */
  answers: string
  closeModalHandler: () => void
  /**
   * Gets null when there was no reason and nothing was typed, but an empty string when text was
   * typed and cleared again.
   */
  processSubmit: (reason: string | null) => void
}

export function DeclineReasonModal(props: DeclineReasonModalProps) {
  const { declines, declineReason, answers, closeModalHandler, processSubmit } = props
  const { borderContrastLow } = useTheme()
  const { height } = useWindowDimensions()
  // The prop is just the starting value; a later change to it does not replace what is being
  // typed.
  const [reason, setReason] = useState(declineReason)
  useUnsavedChanges(reason)
  // One decline reads Decline, three read Decline 3.
  const decline = (
    <Modal.HeaderDoneButton onPress={() => processSubmit(reason)}>
      {declines.length > 1 ? `Decline ${declines.length}` : 'Decline'}
    </Modal.HeaderDoneButton>
  )
  return (
    <Modal.Content>
      <SetSystemBarsStyles scenario="modal" />
      <ModalHeader closeModalHandler={closeModalHandler} headerRight={decline} />
      <KeyboardAwareScrollView contentContainerStyle={{ padding: platformMargin }}>
        {/* The sheet has no other title. */}
        <Text secondary accessibilityRole="header">
          Please let us know if you have a specific reason you can't serve.
        </Text>
        <Text footnote style={styles.answers}>
          {answers}
        </Text>
        <Input
          multiline
          autoFocus
          autoCorrect
          scrollEnabled
          autoCapitalize="sentences"
          placeholder="Reason (optional)"
          accessibilityLabel="Reason (optional)"
          value={reason ?? ''}
          onChangeText={setReason}
          style={[scheduleStyles.input, { borderColor: borderContrastLow, maxHeight: height * 0.7 }]}
        />
      </KeyboardAwareScrollView>
    </Modal.Content>
  )
}

const styles = StyleSheet.create({ answers: { marginVertical: space(1) } })
