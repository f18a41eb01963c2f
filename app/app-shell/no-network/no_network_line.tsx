import { useContext } from 'react'
import { StatusBannerContent, StatusBannerText, WarningStatusBanner } from '@/ui-foundation/status_banner'
import { ConnectionContext } from './connection_context'

/** At the top of a screen that a lost connection doesn't cover. */
export const NoNetworkLine = () =>
  !useContext(ConnectionContext) && (
    <WarningStatusBanner style={{ borderRadius: 0 }}>
      <StatusBannerContent>
        <StatusBannerText>No internet connection was found.</StatusBannerText>
      </StatusBannerContent>
    </WarningStatusBanner>
  )
