/**
 * Builds the palette: each lightness level becomes a named gray, such as `staticGray95` for hsl(0,
 * 0%, 95%), beside the brand and status colours. The cast restores the exact names, which
 * `Object.fromEntries` widens to string.
 */
const grayLevels = [100, 98, 97, 95, 93, 88, 81, 68, 62, 50, 45, 32, 24, 19, 17, 15, 12, 7, 2, 0] as const

const grays = Object.fromEntries(grayLevels.map((level) => [`staticGray${level}`, `hsl(0, 0%, ${level}%)`])) as Record<
  `staticGray${(typeof grayLevels)[number]}`,
  string
>

export const devToolsColors = {
  brand: 'rgb(34, 102, 247)',
  darkBrand: 'rgb(34, 102, 247)',
  success: 'hsl(124, 54%, 35%)',
  warning: 'hsl(36, 99%, 33%)',
  error: 'hsl(0, 72%, 45%)',
  ...grays,
}
