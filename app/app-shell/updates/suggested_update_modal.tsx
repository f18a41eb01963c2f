import { Button, Heading, space, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { CoverWindow } from '@/platform/windows/cover_window'
import { useOpenBelowCovers } from '@/platform/windows/covers'
import { CoverPage } from '../cover_page'

interface SuggestedUpdateModalProps {
  visible: boolean
  showInAppStore: () => void
  skipThisVersion: () => void
}

/** It may come while the chat or a sheet is open, and waits only for the lock. */
export function SuggestedUpdateModal({ visible, showInAppStore, skipThisVersion }: SuggestedUpdateModalProps) {
  const { text1 } = useTheme()
  if (!useOpenBelowCovers(visible)) return null
  return (
    <CoverWindow onBackButton={skipThisVersion}>
      <CoverPage>
        <View style={styles.notice}>
          <Heading level={2} style={styles.heading}>
            There's a new version of Kirkway App available!
          </Heading>
          <Button text="Update Kirkway App" onPress={showInAppStore} />
          <Button plain text="Skip this version" textStyle={{ color: text1 }} onPress={skipThisVersion} />
        </View>
      </CoverPage>
    </CoverWindow>
  )
}

const styles = StyleSheet.create({
  notice: { alignItems: 'center', gap: space(4) },
  heading: { textAlign: 'center' },
})
