import type { FramedPage, FrameOrder, PageReport, WindowReport } from 'service-contract'

/**
 * Runs in the pages, as text: nothing from outside the function is there. In a frame of the app it does what a phone's
 * web view would do, and in a window of the app what its browser would; anywhere else it does nothing.
 */
export function linkToFrame(status: number): void {
  if (window.parent === window) {
    document.addEventListener('click', (event) => {
      const link = event.target instanceof Element && event.target.closest('a')
      if (!window.opener || !link || link.protocol !== 'kirkway:') return
      event.preventDefault()
      window.opener.postMessage({ kirkwayAppLink: link.href } satisfies WindowReport, '*')
    })
    return
  }

  const tell = (report: PageReport) => window.parent.postMessage(report, location.ancestorOrigins?.[0] ?? '*')
  const describe = (): FramedPage => ({
    url: location.href,
    title: document.title,
    canGoBack: window.navigation.canGoBack,
    status,
  })

  Object.assign(window, {
    ReactNativeWebView: { postMessage: (text: string) => tell({ kirkwayPage: 'message', text }) },
    open(address: string | URL = 'about:blank') {
      tell({ kirkwayPage: 'window', url: new URL(address, location.href).href })
      return null
    },
  })
  document.addEventListener('DOMContentLoaded', () => tell({ kirkwayPage: 'begun', page: describe() }))
  window.addEventListener('load', () => tell({ kirkwayPage: 'loaded', page: describe() }))
  window.navigation.addEventListener('currententrychange', () => tell({ kirkwayPage: 'changed', page: describe() }))

  const run = (script: string) => {
    const element = document.createElement('script')
    element.textContent = script
    document.head.append(element)
    element.remove()
  }
  const isOnThisMachine = (origin: string) => /^(127\.0\.0\.1|(.+\.)?localhost)$/.test(new URL(origin).hostname)

  window.addEventListener('message', ({ source, origin, data }: MessageEvent<FrameOrder | undefined>) => {
    if (source !== window.parent || !isOnThisMachine(origin)) return
    if (data?.kirkwayFrame === 'run') run(data.script)
    if (data?.kirkwayFrame === 'goBack') window.navigation.back().finished?.catch(() => {})
    if (data?.kirkwayFrame === 'stop') window.stop()
    if (data?.kirkwayFrame === 'reload') location.reload()
  })
}
