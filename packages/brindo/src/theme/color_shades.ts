import { processColor } from 'react-native'
import { themeLight } from './theme_context'

/** Red, green, blue and alpha from 0 to 1, or nothing for a text that is no colour. */
function parseColor(color: string) {
  const value = processColor(color)
  if (typeof value !== 'number') return undefined
  const [alpha = 0, ...rgb] = [24, 16, 8, 0].map((shift) => ((value >>> shift) & 0xff) / 255)
  return { rgb, alpha }
}

const toDigits = (channels: number[]) =>
  channels
    .map((channel) =>
      Math.round(channel * 255)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')

/** The colour in six hexadecimal digits, without its alpha. */
export function toHex(color: string): string | undefined {
  const parsed = parseColor(color)
  return parsed && `#${toDigits(parsed.rgb)}`
}

/** For a church's own colour, which may be no colour at all: then the app's takes its place. */
export const solidColor = (color: string): string => toHex(color) ?? themeLight.brand

/** The colour with its lightness multiplied; hue and saturation stay. */
export const multiplyLightness = (color: string, factor: number): string | undefined =>
  changeLightness(color, (lightness) => lightness * factor)

/** The colour with another lightness, from 0 to 1; hue and saturation stay. */
export function changeLightness(color: string, change: (lightness: number) => number): string | undefined {
  const rgb = parseColor(color)?.rgb
  if (!rgb) return undefined
  const before = (Math.max(...rgb) + Math.min(...rgb)) / 2
  const after = Math.min(1, change(before))
  // How far a channel may lie from the lightness at full saturation: not at all in black and white.
  const room = (lightness: number) => 1 - Math.abs(2 * lightness - 1)
  const stretch = room(before) > 0 ? room(after) / room(before) : 0
  return `#${toDigits(rgb.map((channel) => after + (channel - before) * stretch))}`
}

/** The colour with its opacity multiplied, or as it is if it can't be read. */
export function fade(color: string, factor: number): string {
  const parsed = parseColor(color)
  return parsed ? `#${toDigits([...parsed.rgb, parsed.alpha * factor])}` : color
}
