let open: Window | null = null

/** Opens an address in a window of its own. Done when that is closed. */
export async function openInAppBrowser(address: string): Promise<void> {
  const opened = window.open(address, '_blank', 'popup,width=420,height=800')
  open = opened
  while (opened && !opened.closed) await new Promise((resolve) => setTimeout(resolve, 200))
}

export async function closeInAppBrowser(): Promise<void> {
  open?.close()
  open = null
}
