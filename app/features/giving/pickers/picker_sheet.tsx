/*
 * Puts a list into a modal sheet and lets it scroll. The sheet doesn't hide itself: Modal and
 * OptionSelectModal both report through close, and it stays until the caller sets isVisible to
 * false.
 */
import { ScrollView } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { OptionSelectModal } from '@/ui-foundation/lists/option_select_modal'
import { LottieLoader } from '@/ui-foundation/lottie_loader'
import { Modal } from '@/ui-foundation/modal/modal'

interface PickerSheetProps {
  /** What is chosen. */
  name: string
  isVisible: boolean
  /**
   * The loader replaces the children meanwhile, so they may still be incomplete.
   */
  isLoading?: boolean
  /** May be called twice for one closing. */
  close: () => void
  children: ReactNode
}

/** A sheet with a list to choose from. */
export const PickerSheet = ({ name, isVisible, isLoading = false, close, children }: PickerSheetProps) => (
  <Modal visible={isVisible} onRequestClose={close}>
    <OptionSelectModal
      spokenTitle={name}
      closeModalHandler={close}
      contentRenderer={() => <ScrollView>{isLoading ? <LottieLoader style={styles.loader} /> : children}</ScrollView>}
    />
  </Modal>
)

const styles = StyleSheet.create({ loader: { width: 136, height: 136, alignSelf: 'center' } })
