import { solidColor } from 'brindo/color-shades'
import type { Theme } from 'brindo/theme-context'

/** A hot-air balloon in the church's colours, astray among clouds and birds. */
export function balloonDrawing(theme: Pick<Theme, 'buttonStart' | 'buttonEnd'>): string {
  const start = solidColor(theme.buttonStart)
  const end = solidColor(theme.buttonEnd)
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 603 287">
<defs>
${gradient('stripe', start, end)}
${gradient('middle', '#ffffff', '#d5ebfa')}
${gradient('cloud', '#e4f2fc', '#c3dff4')}
</defs>
<g fill="url(#cloud)">
<path transform="translate(46 58)" d="${cloud}"/>
<path transform="translate(398 128) scale(1.2)" d="${cloud}"/>
<path transform="translate(118 196) scale(.8)" d="${cloud}"/>
</g>
<path fill="url(#stripe)" d="M282 196c-13-32-61-56-61-102a80.5 80.5 0 0 1 161 0c0 46-48 70-61 102z"/>
<path fill="url(#middle)" d="M288 196c-8-32-35-56-35-102 0-49 22-80.5 48.5-80.5S350 45 350 94c0 46-27 70-35 102z"/>
<path fill="url(#stripe)" d="M295 196c-4-32-14-56-14-102 0-49 9-80.5 20.5-80.5S322 45 322 94c0 46-10 70-14 102z"/>
<path fill="none" stroke="${start}" stroke-width="2" d="M283 196l6 34M301.5 196v34M320 196l-6 34"/>
<path fill="${start}" d="M285 229h33l-3 22a5 5 0 0 1-5 4h-17a5 5 0 0 1-5-4z"/>
<g fill="none" stroke="#7fb4dc" stroke-width="3" stroke-linecap="round">
<path d="${bird(446, 52)}"/><path d="${bird(488, 78)}"/><path d="${bird(150, 152)}"/>
</g>
</svg>`
}

const gradient = (id: string, top: string, bottom: string) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient>`

const cloud = 'M22 60a21 21 0 0 1 3-42 34 34 0 0 1 62-6 25 25 0 0 1 37 18 15.5 15.5 0 0 1-2 30z'

const bird = (x: number, y: number) => `M${x} ${y}q7-8 13 1q6-9 13-1`
