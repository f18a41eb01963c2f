/*
 * Holds the one set of phone functions and components that the package works with, in a variable
 * of the module. `setHost` has to run before the first call of `host`, which throws otherwise. A
 * later `setHost` replaces the earlier values for the calls that follow.
 */
import type { ComponentType, Ref } from 'react'
import type { AlertButton, ModalProps } from 'react-native'

export interface ScriptedPage {
  injectJavaScript(script: string): void
}

interface WebViewProps {
  ref: Ref<ScriptedPage>
  html: string
  title: string
  pageScript: string
  hideKeyboardAccessoryView: boolean
  onMessage: (text: string) => void
  onLoadEnd: () => void
}

/** What the package needs of the phone. */
export interface Host {
  storage: {
    get(key: string): Promise<string | null>
    set(key: string, value: string): Promise<void>
    keys(): Promise<readonly string[]>
  }
  copyText(text: string): Promise<void>
  Alert: { alert(title: string, message: string, buttons: AlertButton[]): void }
  useColorScheme(): string | null | undefined
  PlatformModal: ComponentType<ModalProps>
  WebView: ComponentType<WebViewProps>
}

let handedOver: Host | undefined

export function setHost(values: Host) {
  handedOver = values
}

export function host(): Host {
  if (!handedOver) throw new Error('The developer tools are used before setUpDevTools has run')
  return handedOver
}
