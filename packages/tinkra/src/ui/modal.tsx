/*
 * Puts its children on a sheet inside the host's `PlatformModal`, under an optional header with a
 * close button and a title. It doesn't hide itself: the button and `onRequestClose` both call
 * `onClose`, and the parent then has to set `visible` to false. Without a title the header is left
 * out together with its button, so closing is up to the children and `onRequestClose`.
 */
import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { host } from '../host'
import { DevToolsButton } from './button'
import { DevToolsText } from './text'
import { useDevToolsTheme } from './theme'

type ModalProps = { title?: string; children?: ReactNode; visible: boolean; closeLabel?: string; onClose: () => void }

export function DevToolsModal({ title, children, visible, closeLabel, onClose }: ModalProps) {
  const { PlatformModal } = host()
  const { surface0, surface1, borderContrastLow } = useDevToolsTheme()
  // The measured width of the close button, given to an empty view on the other side of the title.
  // With a button 60 wide the title has 60 on both sides and so is centred on the sheet, not on
  // the space beside the button. It is 0 until the first layout.
  const [closeWidth, setCloseWidth] = useState(0)
  return (
    <PlatformModal visible={visible} animationType="slide" presentationStyle="pageSheet" onRequestClose={onClose}>
      <View style={[styles.sheet, { backgroundColor: surface0 }]}>
        {!!title && (
          <View style={[styles.header, { backgroundColor: surface1, borderColor: borderContrastLow }]}>
            <View onLayout={({ nativeEvent }) => setCloseWidth(nativeEvent.layout.width)}>
              <DevToolsButton flat text={closeLabel || 'Cancel'} onPress={onClose} />
            </View>
            <DevToolsText role="heading" style={styles.title}>
              {title}
            </DevToolsText>
            <View style={{ width: closeWidth }} />
          </View>
        )}
        {children}
      </View>
    </PlatformModal>
  )
}

const styles = StyleSheet.create({
  sheet: { flex: 1 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 16, borderBottomWidth: 1 },
  title: { flex: 1, textAlign: 'center', fontWeight: '600' },
})
