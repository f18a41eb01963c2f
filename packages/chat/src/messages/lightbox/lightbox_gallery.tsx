import { useState } from 'react'
import {
  FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native'
import { GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler'
import { useAnimatedReaction } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { scheduleOnRN } from 'react-native-worklets'
import { chatHost } from '../../host/host'
import { openInBrowser } from '../../host/web_addresses'
import { tokens } from '../../theme/tokens'
import { type FileAttachment, type MetaProps, pictureAddressOf } from '../attachments/attachment'
import { clamp } from './geometry'
import { GestureImage } from './gesture_image'
import { useLightboxGestures } from './lightbox_gestures'
import { LightboxToolbarFooter, LightboxToolbarHeader } from './lightbox_toolbars'
import { resetZoom, useLightboxValues } from './lightbox_values'

export interface GalleryProps {
  imageAttachments: FileAttachment[]
  initialImageIndex: number
  metaProps: MetaProps
}

export function LightboxGallery({
  imageAttachments,
  initialImageIndex,
  metaProps,
  onRequestClose,
}: GalleryProps & { onRequestClose: () => void }) {
  const { SystemBars } = chatHost()
  const { width, height } = useWindowDimensions()
  const { top, bottom } = useSafeAreaInsets()
  const [page, setPage] = useState(initialImageIndex)
  const [isPagingEnabled, enableGalleryScroll] = useState(true)
  const [isStatusBarHidden, setIsStatusBarHidden] = useState(false)
  const values = useLightboxValues()
  const { lightboxToolbarVisible } = values

  const index = clamp(page, 0, imageAttachments.length - 1)
  const current = imageAttachments[index]
  const available = { width, height: height - top - bottom }
  const stage = { window: { width, height }, available, picture: current?.attributes?.metadata }

  function resetAllGestures(): void {
    resetZoom(values)
    enableGalleryScroll(true)
  }
  function handleCloseModal(): void {
    onRequestClose()
    resetAllGestures()
  }
  const gesture = useLightboxGestures({
    values,
    stage,
    isPagingEnabled,
    enableGalleryScroll,
    resetAllGestures,
    handleCloseModal,
  })
  useAnimatedReaction(
    () => lightboxToolbarVisible.get() === 0,
    (isHidden, wasHidden) => isHidden !== wasHidden && scheduleOnRN(setIsStatusBarHidden, isHidden),
  )

  /** The page of which more than half shows. While the window changes its size, the offset means nothing. */
  function followScroll({
    nativeEvent: { contentOffset, layoutMeasurement },
  }: NativeSyntheticEvent<NativeScrollEvent>) {
    if (Math.abs(layoutMeasurement.width - width) < 1) setPage(Math.round(contentOffset.x / width))
  }

  return (
    <GestureHandlerRootView style={styles.gallery}>
      <SystemBars statusBar="light" hidden={isStatusBarHidden} />
      <GestureDetector gesture={gesture} touchAction="pan-x">
        <View collapsable={false} style={styles.gallery}>
          <FlatList
            // In a window of another width it opens anew, on the same picture.
            key={width}
            horizontal
            pagingEnabled
            showsHorizontalScrollIndicator={false}
            scrollEnabled={isPagingEnabled}
            data={imageAttachments}
            keyExtractor={({ id }, place) => `${id}-${place}`}
            initialScrollIndex={index}
            getItemLayout={(_, place) => ({ index: place, length: width, offset: place * width })}
            onScroll={followScroll}
            scrollEventThrottle={16}
            contentContainerStyle={{ paddingTop: top, paddingBottom: bottom }}
            renderItem={({ item, index: place }) => (
              <GestureImage
                item={item}
                size={available}
                gesturesEnabled={place === index}
                {...{ values, isPagingEnabled }}
              />
            )}
          />
        </View>
      </GestureDetector>
      <LightboxToolbarHeader
        {...{ metaProps, lightboxToolbarVisible, isStatusBarHidden, handleCloseModal }}
        handleOpenInBrowser={() => openInBrowser(current && pictureAddressOf(current))}
      />
      {imageAttachments.length > 1 && (
        <LightboxToolbarFooter
          lightboxToolbarVisible={lightboxToolbarVisible}
          totalImages={imageAttachments.length}
          currentImageIndex={index}
        />
      )}
    </GestureHandlerRootView>
  )
}

const styles = StyleSheet.create({ gallery: { flex: 1, overflow: 'hidden', backgroundColor: tokens.colorNeutral7 } })
