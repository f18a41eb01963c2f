import { offerToTests } from '../testing/test_object'

export async function copyText(text: string): Promise<void> {
  offerToTests({ copiedText: text })
  try {
    await navigator.clipboard.writeText(text)
  } catch {
    // Not there on plain http, or not allowed.
    copyByCommand(text)
  }
}

function copyByCommand(text: string) {
  const fill = (event: ClipboardEvent) => {
    event.clipboardData?.setData('text/plain', text)
    event.preventDefault()
  }
  document.addEventListener('copy', fill, { once: true })
  document.execCommand('copy')
}

/** Empty unless the page may read the clipboard already: a browser would ask at moments when a phone doesn't. */
export async function readCopiedText(): Promise<string> {
  try {
    const { state } = await navigator.permissions.query({ name: 'clipboard-read' as PermissionName })
    return state === 'granted' ? await navigator.clipboard.readText() : ''
  } catch {
    return ''
  }
}

export const clipboardHoldsAddress = async (): Promise<boolean> => /^https?:\/\/\S+$/.test(await readCopiedText())
