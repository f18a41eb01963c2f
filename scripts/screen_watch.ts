// What can be said of any screen, whichever it is.
import { AxeBuilder } from '@axe-core/playwright'
import type { Page, Request } from '@playwright/test'

/** The design's own text colours that are faint on some of its surfaces. Any other must be readable. */
const faintByDesign: Record<string, string> = {
  '#ffffff': 'on the church’s colour, which can be any',
  '#737373': 'muted, on a tile',
  '#9e9e9e': 'a tab that is not chosen',
  '#949494': 'the copy of a message above its replies',
  '#007aff': 'a button in the blue of iOS',
  '#42a5f5': 'an accent',
  '#c52020': 'an error in the dark',
}

interface Look {
  /** A request is under way, or one has begun during the look. */
  isReading: boolean
  hasLoader: boolean
  /** No word below the header, also none in a web page. */
  isBlank: boolean
  hasAlert: boolean
}

export class ScreenWatch {
  #page: Page
  #errors: string[] = []
  #running = new Set<Request>()
  #begun = 0
  #hasAxe = false

  constructor(page: Page) {
    this.#page = page
    page.on('pageerror', ({ message }) => this.#errors.push(message))
    page.on('request', (request) => {
      // The end of a web page's request is not told when the page goes first.
      if (request.frame() !== page.mainFrame()) return
      this.#running.add(request)
      this.#begun += 1
    })
    page.on('requestfinished', (request) => this.#running.delete(request))
    page.on('requestfailed', (request) => this.#running.delete(request))
  }

  async look(): Promise<Look> {
    const [begun, wasReading] = [this.#begun, this.#running.size > 0]
    const { hasWords, ...seen } = await this.#page.evaluate(lookAtPage)
    const isBlank = !hasWords && !(await this.#hasWebPage())
    return { ...seen, isBlank, isReading: wasReading || this.#begun > begun }
  }

  /** What nobody has caught since the last call. */
  takeErrors(): string[] {
    return this.#errors.splice(0)
  }

  /** They stand for what a boundary has caught. */
  bugPages(): Promise<number> {
    return this.#page.getByText('you found a bug').filter({ visible: true }).count()
  }

  /** Of the app alone: web pages are the church's. */
  async axeFindings(): Promise<string[]> {
    // Sending axe to the page takes longer than running it.
    const { violations } = await new AxeBuilder({ page: this.#page, ...(this.#hasAxe && { axeSource: ';' }) })
      .setLegacyMode()
      .options({ iframes: false, resultTypes: ['violations'] })
      .analyze()
    this.#hasAxe = true
    return violations.flatMap(({ id, nodes }) =>
      nodes.flatMap(({ html, any }) => {
        const { fgColor, bgColor } = any[0]?.data ?? {}
        if (id === 'color-contrast' && fgColor in faintByDesign) return []
        return `${id}: ${withoutStyles(html)}${fgColor ? ` (${fgColor} on ${bgColor})` : ''}`
      }),
    )
  }

  async #hasWebPage(): Promise<boolean> {
    for (const frame of this.#page.mainFrame().childFrames()) {
      const isRead = async () =>
        (await (await frame.frameElement()).isVisible()) &&
        /\w/.test(await frame.locator('body').innerText({ timeout: 1000 }))
      // It may be on its way to another address.
      if (await isRead().catch(() => false)) return true
    }
    return false
  }
}

const withoutStyles = (html: string) => html.replace(/ (class|style)="[^"]*"/g, '').slice(0, 200)

/** Runs in the page. */
async function lookAtPage() {
  await new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn)))
  const isShown = (element: Element | null | undefined) =>
    !!element?.checkVisibility({ visibilityProperty: true, opacityProperty: true })
  const shown = (selector: string) => [...document.querySelectorAll<HTMLElement>(selector)].filter(isShown)
  // Skeletons and spinners have no name, but they alone move for ever.
  const endless = document.getAnimations().filter(({ effect }) => effect?.getTiming().iterations === Infinity)
  return {
    hasLoader:
      shown('[data-testid="loading-indicator"], [role="progressbar"]').length > 0 ||
      endless.some(({ effect }) => isShown((effect as KeyframeEffect).target)),
    // biome-ignore lint/performance/useDomNodeTextContent: only words that are shown count
    hasWords: /\w/.test(shown('[data-testid="screen-content"], [role="dialog"]').at(-1)?.innerText ?? ''),
    hasAlert: shown('[role="alertdialog"]').length > 0,
  }
}
