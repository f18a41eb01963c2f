import { offerToTests } from './test_object'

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
