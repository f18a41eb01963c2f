import type { ReactNode } from 'react'
import { useGlobalsFor } from '../../core-services/app-state/globals_context'
import { useConnectionInfo } from '../../core-services/live/connection_info'
import { useViewTracking } from '../../core-services/monitoring/use_view_tracking'
import { Modal } from '../../ui-foundation/modal/modal'
import { NoNetworkContent } from './no_network_content'

/** Holds the app back until there is a connection. Once the app has started, a lost one only covers it. */
export function NoNetworkModal({ children }: { children: ReactNode }) {
  const { connected, refresh } = useConnectionInfo()
  const { ready } = useGlobalsFor('appLaunch')
  useViewTracking('NoNetworkModal', !connected)

  const content = <NoNetworkContent onRefresh={refresh} />
  if (!ready && !connected) return content
  return (
    <>
      {children}
      {ready && (
        <Modal visible={!connected} presentationStyle="fullScreen" onClose={refresh}>
          {content}
        </Modal>
      )}
    </>
  )
}
