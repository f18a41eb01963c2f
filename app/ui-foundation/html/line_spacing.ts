import type { Element } from '@native-html/render'

const pixels = { px: 1, pt: 4 / 3, em: 16, rem: 16 }
const fontSize = new RegExp(`(?:^|[;\\s])font-size:\\s*([\\d.]+)(${Object.keys(pixels).join('|')})\\b`, 'i')

/** Of the usual texts. */
const USUAL_HEIGHT = 20
const SPACED = 1.25

/** The lines keep their height when a church makes its letters larger, and would lie over each other. */
export function spaceLines({ attribs }: Element): void {
  const style = attribs['style'] ?? ''
  const [, size, unit] = fontSize.exec(style) ?? []
  if (!size || !unit || /line-height/i.test(style)) return
  const height = Math.round(Number(size) * pixels[unit.toLowerCase() as keyof typeof pixels] * SPACED)
  if (height > USUAL_HEIGHT) attribs['style'] = `${style};line-height:${height}px`
}
