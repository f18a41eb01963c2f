import { Button, Heading, platformMargin, space, Text, useTheme } from 'brindo'
import { StyleSheet } from 'react-native'
import { usePromise } from '@/core-services/app-state/use_promise'
import { useServerInfo } from '@/core-services/live/server_info'
import { useViewTracking } from '@/core-services/monitoring/use_view_tracking'
import { CoverWindow } from '@/platform/windows/cover_window'
import { Modal } from '../modal/modal'
import { SetSystemBarsStyles } from '../system_bars_styles'

/** Covers the app while the service is down. Closing it only asks whether the service is back. */
export function MaintenanceModeModal() {
  const { status, refetch } = useServerInfo()
  const { resolve: askAgain, isPending } = usePromise(refetch)
  const isDown = status === 'maintenance'
  const { name } = useTheme()
  useViewTracking('MaintenanceModeModal', isDown)
  if (!isDown) return null
  return (
    <CoverWindow onBackButton={askAgain}>
      <SetSystemBarsStyles contentColor={name === 'dark' ? 'light' : 'dark'} />
      <Modal.Content style={styles.notice}>
        <Heading level={2} style={styles.centred}>
          Down for maintenance
        </Heading>
        <Text style={styles.centred}>We'll be right back once the upgrades are complete.</Text>
        <Button text="Try again" disabled={isPending} onPress={askAgain} />
      </Modal.Content>
    </CoverWindow>
  )
}

const styles = StyleSheet.create({
  notice: { alignItems: 'center', justifyContent: 'center', gap: space(2), padding: platformMargin },
  centred: { textAlign: 'center' },
})
