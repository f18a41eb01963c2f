import { useRef, useState } from 'react'
import { withQuery } from '@/app-shell/addresses/address_parts'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { Request } from '@/core-services/signed-requests/request'
import { operatingSystem } from '@/platform/device/operating_system'
import { closeInAppBrowser, openInAppBrowser } from '@/platform/web-view/in_app_browser'
import type { Download } from './church_pages'

const browserLook = {
  showTitle: false,
  enableBarCollapsing: true,
  enableDefaultShareMenuItem: false,
  showInRecents: false,
}

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))

/** Done a second after the browser is: Android says so at once, and a second tap must not open another. */
async function downloadInBrowser(address: string): Promise<void> {
  closeInAppBrowser()
  await wait(1)
  // Without the reason, which may quote the signed address.
  await openInAppBrowser(address, browserLook).catch(() =>
    LogManager.warn('MyGivingWebview', 'The browser could not be opened'),
  )
  await wait(1000)
}

/** One file at a time, with the person's login. */
export function useDownloads() {
  const [previewUrl, setPreviewUrl] = useState<string>()
  const isInFlight = useRef(false)

  async function download(file: Download): Promise<void> {
    if (isInFlight.current) return
    isInFlight.current = true
    try {
      const address = await Request.signedLogin(withQuery(file.link, 'source=kwa'))
      // Android's web view can't show a table.
      if (file.kind === 'history' && operatingSystem === 'android') await downloadInBrowser(address)
      else setPreviewUrl(address)
    } catch (error) {
      uILogAlert({
        type: 'error',
        title: 'Oops!',
        message: 'We were unable to open that page because of a temporary failure.',
        error,
        buttons: [
          { text: 'Cancel', style: 'cancel' },
          { text: 'Try Again', onPress: () => download(file) },
        ],
      })
    }
    isInFlight.current = false
  }
  return { download, previewUrl, closePreview: () => setPreviewUrl(undefined) }
}
