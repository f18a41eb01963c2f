import { Button, space } from 'brindo'
import { type ReactNode, useContext, useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { useHasPassed } from '@/core-services/app-state/use_has_passed'
import type { Sending } from '@/core-services/query-cache/writes'
import { announce } from '@/platform/device/announce'
import { dismissKeyboard } from '@/platform/gestures/keyboard'
import { PlatformModal } from '@/platform/windows/modal'
import { LoaderOverlay, OverlayView } from '../overlay_view'
import { KeepTypedForm } from './keep_typed_form'
import { ModalContext } from './modal_context'
import { useChangesBeingSent } from './unsaved_changes'

/** On a dead network the request itself gives up only after a minute. */
const PATIENCE = 10_000

interface SendingFormProps {
  /** The write that saves the form, or all that may. */
  of: Sending | Sending[]
  /** For a form on a screen, whose way back then asks first, until it is sent. Sheets ask by themselves. */
  hasChanges?: boolean
  children?: ReactNode
}

/**
 * Around what is written in a sheet. While it is sent nobody changes it, as that wouldn't be sent, and nobody closes the
 * sheet, as a failure would take along what was written.
 */
export function SendingForm({ of, hasChanges, children }: SendingFormProps) {
  const sending = [of].flat().find(({ isSending }) => isSending)
  const isSending = sending !== undefined
  const hold = useContext(ModalContext)?.hold
  useChangesBeingSent(isSending)
  useEffect(() => {
    hold?.(isSending)
    // The loader keeps fingers out, but not the keyboard.
    if (isSending) dismissKeyboard()
    return () => hold?.(false)
  }, [hold, isSending])
  return (
    <View style={styles.form}>
      <OverlayView isVisible={isSending}>{children}</OverlayView>
      {sending && <WayOut onPress={sending.stopWaiting} />}
      {hasChanges && !sending && <KeepTypedForm />}
    </View>
  )
}

interface SendingModalProps extends Omit<SendingFormProps, 'children'> {
  endsByBack?: boolean
}

/** `SendingForm` for a form that is a whole screen: until it is sent, there is no way back from it either, unless nothing is lost by it. */
export function SendingModal({ of, hasChanges, endsByBack = false }: SendingModalProps) {
  const sending = [of].flat().find(({ isSending }) => isSending)
  useChangesBeingSent(sending !== undefined)
  return (
    <>
      {hasChanges && !sending && <KeepTypedForm />}
      <PlatformModal
        transparent
        visible={sending !== undefined}
        animationType="none"
        onRequestClose={endsByBack ? sending?.stopWaiting : undefined}
      >
        <LoaderOverlay />
        {sending && <WayOut onPress={sending.stopWaiting} />}
      </PlatformModal>
    </>
  )
}

function WayOut({ onPress }: { onPress: () => void }) {
  const isOffered = useHasPassed(PATIENCE)
  useEffect(() => {
    if (isOffered) announce('Still loading. You can cancel.')
  }, [isOffered])
  if (!isOffered) return null
  return (
    <View style={styles.wayOut}>
      <Button secondary text="Cancel" onPress={onPress} />
    </View>
  )
}

const styles = StyleSheet.create({
  form: { flex: 1 },
  // Below the loader, which stands in the middle.
  wayOut: { position: 'absolute', top: '50%', alignSelf: 'center', marginTop: space(8) + space(2) },
})
