import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { PlatformPressable } from '../../../display/buttons/platform_pressable'
import { Image } from '../../../display/image'
import { useInnerAction } from '../../inner_actions'
import { LightboxModal } from '../../lightbox/lightbox_modal'
import { aspectRatioOf, type FileAttachment, type FileCardProps, type MetaProps, pictureAddressOf } from '../attachment'

interface ImageAttachmentProps extends FileCardProps {
  /** All pictures of the message, and this one's place among them. */
  imageAttachments: FileAttachment[]
  currentImageIndex: number
  metaProps: MetaProps
}

export function ImageAttachment({
  attachment,
  currentImageIndex,
  onMessageAttachmentLongPress,
  ...gallery
}: ImageAttachmentProps) {
  const { filename, metadata } = attachment.attributes ?? {}
  const [openings, setOpenings] = useState(0)
  const [visible, setVisible] = useState(false)
  function open(): void {
    setOpenings(openings + 1)
    setVisible(true)
  }
  useInnerAction(`Open ${filename}`, open)
  return (
    <>
      <PlatformPressable
        accessibilityHint="Long press for more options"
        onLongPress={() => onMessageAttachmentLongPress(attachment)}
        onPress={open}
      >
        <Image
          source={{ uri: pictureAddressOf(attachment) }}
          alt={filename}
          wrapperStyle={[styles.frame, { aspectRatio: aspectRatioOf(metadata) }]}
          style={styles.picture}
        />
      </PlatformPressable>
      {openings > 0 && (
        <LightboxModal
          key={openings}
          visible={visible}
          setModalVisible={setVisible}
          initialImageIndex={currentImageIndex}
          {...gallery}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({ frame: { width: '100%' }, picture: { borderRadius: 8 } })
