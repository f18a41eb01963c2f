/*
 * Shows a fixed-height map that opens a full one in a modal when pressed. Both maps are fed from
 * the same `place` object, so they start at the same region with the same marking, while one piece
 * of state says whether the modal is up. From the modal's header the address goes on to the
 * phone's maps app.
 */
import { useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { operatingSystem } from '@/platform/device/operating_system'
import { hasMaps, MapView } from '@/platform/drawing/map_view'
import { Modal } from '../modal/modal'
import { SetSystemBarsStyles } from '../system_bars_styles'
import { launchInMap } from './launch_in_map'

interface LocatorMapProps {
  latitude: number | string
  longitude: number | string
  /** Marks the very point. Otherwise the area around it. */
  exact?: boolean | undefined
  /** Of the area, in metres. */
  radius?: number | string | null | undefined
  /** Title of the large map. */
  name?: string | undefined
  /** What the maps app looks for. */
  address: string
  style?: StyleProp<ViewStyle>
}

/** A small map of a place, which opens a large one. */
export function LocatorMap({ latitude, longitude, exact, radius, name, address, style }: LocatorMapProps) {
  const [modalVisible, setModalVisible] = useState(false)
  const showFullScreenMap = () => setModalVisible(true)
  const hideFullScreenMap = () => setModalVisible(false)

  if (!hasMaps) return null
  // Coordinates may come as text, so they are converted, and what isn't a number becomes 0. An
  // exact place drops any radius given; otherwise "250" gives 250, while a missing, zero or
  // unreadable radius gives 1000.
  const place = {
    initialRegion: {
      latitude: Number(latitude) || 0,
      longitude: Number(longitude) || 0,
      latitudeDelta: 0.02,
      longitudeDelta: 0.0001,
    },
    radius: exact ? undefined : Number(radius) || 1000,
    accessibilityLabel: `Map of ${name || address}`,
  }
  return (
    <View style={[styles.inline, style]}>
      <SetSystemBarsStyles scenario="default" />
      <MapView {...place} scrollEnabled={false} onPress={showFullScreenMap} style={StyleSheet.absoluteFill} />
      <Modal visible={modalVisible} onClose={hideFullScreenMap}>
        <SetSystemBarsStyles scenario="modal" />
        <Modal.Content>
          <Modal.Header
            title={name}
            backLabel="Done"
            headerRight={
              <Modal.HeaderDoneButton onPress={() => launchInMap(address)}>
                {operatingSystem === 'ios' ? 'Open Maps' : 'Directions'}
              </Modal.HeaderDoneButton>
            }
          />
          <MapView {...place} style={styles.large} />
        </Modal.Content>
      </Modal>
    </View>
  )
}

/**
 * The small map is positioned absolutely and adds no height of its own, so the box needs its 200;
 * a caller's `style` comes later and can change it.
 */
const styles = StyleSheet.create({
  inline: { height: 200, overflow: 'hidden' },
  large: { flex: 1 },
})
