import { openURL } from '../navigation/links'

export interface ShareContent {
  message?: string | undefined
  url?: string | undefined
  title?: string | undefined
  /** Of a mail, when the person shares by mail. */
  subject?: string | undefined
  /** To whom a mail goes. */
  email?: string | undefined
}

export interface ShareResult {
  action: 'sharedAction' | 'dismissedAction'
}

/** Message and address as one text, for targets that take only that. */
export function textToShare({ message = '', url = '' }: ShareContent): string {
  return message.includes(url) ? message : `${message} ${url}`.trim()
}

/** Passes the share sheet by and opens a mail. */
export function shareByMail(content: ShareContent): Promise<void> {
  const subject = encodeURIComponent(content.subject ?? content.title ?? '')
  const body = encodeURIComponent(textToShare(content))
  return openURL(`mailto:${encodeURIComponent(content.email ?? '')}?subject=${subject}&body=${body}`)
}
