import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { chatHost } from '../../host/host'
import { type GalleryProps, LightboxGallery } from './lightbox_gallery'

type LightboxModalProps = GalleryProps & { visible: boolean; setModalVisible: (visible: boolean) => void }

export function LightboxModal({ visible, setModalVisible, ...gallery }: LightboxModalProps) {
  const { PlatformModal } = chatHost()
  const close = () => setModalVisible(false)
  return (
    <PlatformModal transparent animationType="fade" visible={visible} onRequestClose={close}>
      <TouchEventIsolator>
        <LightboxGallery {...gallery} onRequestClose={close} />
      </TouchEventIsolator>
    </PlatformModal>
  )
}

/** React hands what happens in a window on to the row that opened it. */
const TouchEventIsolator = ({ children }: { children: ReactNode }) => (
  <View style={styles.fill} onStartShouldSetResponder={() => true} onClick={(event) => event.stopPropagation()}>
    {children}
  </View>
)

const styles = StyleSheet.create({ fill: { flex: 1 } })
