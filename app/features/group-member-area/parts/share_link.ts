import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { share } from '@/platform/device/share'

interface SharedLink {
  url: string | undefined
  name: string | undefined
}

export const linkToShare = ({ url, name }: SharedLink) => ({ url, message: '', title: name, subject: name })

/** `method` and `contentType` are for the usage analytics. */
export async function shareLink(link: SharedLink, method: string, contentType = link.url ?? ''): Promise<void> {
  AnalyticsManager.share(method, contentType)
  try {
    await share(linkToShare(link))
  } catch (error) {
    AnalyticsManager.logError('Share button error', { error_data: (error as Error).message })
  }
}
