import { Share } from 'react-native'
import { inSystemWindow } from '../windows/window_order'
import { operatingSystem } from './operating_system'
import { type ShareContent, type ShareResult, textToShare } from './share_content'

export { type ShareContent, type ShareResult, shareByMail } from './share_content'

/** Opens the system's share sheet. */
export async function share(content: ShareContent): Promise<ShareResult> {
  const { message, url, title, subject } = content
  const shared = await inSystemWindow(() =>
    operatingSystem === 'android'
      ? Share.share({ message: textToShare(content), ...(title && { title }) }, title ? { dialogTitle: title } : {})
      : // An empty text would go along with the link.
        Share.share(
          url ? { url, ...(message && { message }) } : { message: message ?? '' },
          subject ? { subject } : {},
        ),
  )
  return { action: shared.action === Share.dismissedAction ? 'dismissedAction' : 'sharedAction' }
}
