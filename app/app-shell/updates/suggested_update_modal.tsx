import { Button, Heading, platformMargin, space, useTheme } from 'brindo'
import { StyleSheet } from 'react-native'
import { Modal } from '@/ui-foundation/modal/modal'

interface SuggestedUpdateModalProps {
  visible: boolean
  showInAppStore: () => void
  skipThisVersion: () => void
}

export function SuggestedUpdateModal({ visible, showInAppStore, skipThisVersion }: SuggestedUpdateModalProps) {
  const { text1 } = useTheme()
  return (
    // The first screen may come after it, and must not take it away.
    <Modal visible={visible} onClose={skipThisVersion} beforeClose={(close) => close()}>
      <Modal.Content style={styles.page}>
        <Heading level={2} style={styles.heading}>
          There's a new version of Kirkway App available!
        </Heading>
        <Button text="Update Kirkway App" onPress={showInAppStore} />
        <Button plain text="Skip this version" textStyle={{ color: text1 }} onPress={skipThisVersion} />
      </Modal.Content>
    </Modal>
  )
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', justifyContent: 'center', gap: space(4), padding: platformMargin },
  heading: { textAlign: 'center' },
})
