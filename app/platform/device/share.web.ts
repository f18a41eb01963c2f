import { Alert } from '../windows/alert'
import { copyText } from './clipboard'
import { type ShareContent, type ShareResult, textToShare } from './share_content'

export { type ShareContent, type ShareResult, shareByMail } from './share_content'

/** Opens the system's share sheet. Most desktop browsers have none: there the text is copied. */
export async function share(content: ShareContent): Promise<ShareResult> {
  const { message, url, title } = content
  if (!navigator.share) {
    const text = textToShare(content)
    await copyText(text)
    Alert.alert('Copied to the clipboard', text)
    return { action: 'sharedAction' }
  }
  try {
    await navigator.share({ ...(title && { title }), ...(message && { text: message }), ...(url && { url }) })
    return { action: 'sharedAction' }
  } catch (failure) {
    if (failure instanceof DOMException && failure.name === 'AbortError') return { action: 'dismissedAction' }
    throw failure
  }
}
