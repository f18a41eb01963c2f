import { isMap } from '@/core-services/requests/json_api'

/** What a page tells the app. `type` decides which other fields it has. */
export interface WebViewMessage {
  type: string
  /** Of "visit" and "internal": the target of the tapped link, as the page has written it. Of "begun": the page's own. */
  url?: string
  /** Of "begun": whether the page has a form to fill in. */
  hasForm?: boolean
  /** Of "typing": whether the page holds a form that somebody has begun to fill in. */
  hasTyped?: boolean
  [field: string]: unknown
}

/** Pages may send anything: whatever is no JSON object counts for nothing. */
export function parseObject(text: string): Record<string, unknown> | undefined {
  try {
    const value: unknown = JSON.parse(text)
    return isMap(value) ? value : undefined
  } catch {
    return undefined
  }
}

export function parsePageMessage(text: string): WebViewMessage | undefined {
  const message = parseObject(text)
  if (typeof message?.['type'] !== 'string') return undefined
  const needsAddress = ['visit', 'internal', 'begun'].includes(message['type'])
  return needsAddress && typeof message['url'] !== 'string' ? undefined : (message as WebViewMessage)
}
