import { platformMargin, ScrollView, space } from 'brindo'
import type { ReactNode } from 'react'
import { useSafeAreaInsets } from '@/platform/device/display'
import { KeyboardAvoidingView } from '@/platform/gestures/keyboard'
import { useHeaderHeight } from '@/platform/navigation/header_height'
import { Modal } from '@/ui-foundation/modal/modal'

/** The body of a sheet that ends above the keyboard. Large texts that leave no room for the message scroll away. */
export function WritingArea({ children }: { children: ReactNode }) {
  const headerHeight = useHeaderHeight({ modal: true })
  const { bottom } = useSafeAreaInsets()
  return (
    <Modal.Content>
      <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={headerHeight} style={{ flex: 1 }}>
        <ScrollView
          style={{ marginBottom: bottom }}
          contentContainerStyle={{ flexGrow: 1, gap: space(2), padding: platformMargin }}
        >
          {children}
        </ScrollView>
      </KeyboardAvoidingView>
    </Modal.Content>
  )
}
