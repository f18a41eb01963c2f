import type { ReactNode } from 'react'
import { Modal, StyleSheet, View } from 'react-native'
import { FullWindowOverlay } from 'react-native-screens'
import { operatingSystem } from '../device/operating_system'
import { useCoverOfApp } from './covers'

interface CoverWindowProps {
  /** Android's. Without it the button does nothing. */
  onBackButton?: () => void
  children: ReactNode
}

const stay = () => {}

/** Lies above all that is open, sheets included. Nobody but its owner can take it away. */
export function CoverWindow({ onBackButton = stay, children }: CoverWindowProps) {
  useCoverOfApp()
  if (operatingSystem === 'android') {
    return (
      <Modal statusBarTranslucent navigationBarTranslucent onRequestClose={onBackButton}>
        {children}
      </Modal>
    )
  }
  // iOS shows no second modal beside an open one.
  return (
    <FullWindowOverlay>
      {/* A touch here doesn't tell that the phone's own windows below have gone. */}
      <View style={styles.fill} onTouchStart={(event) => event.stopPropagation()}>
        {children}
      </View>
    </FullWindowOverlay>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
