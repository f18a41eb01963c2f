/** How a church sets the looks of its blocks. */
export type Position = 'left' | 'center' | 'right'

export interface ButtonLook {
  style?: string | null | undefined
  size?: string | null | undefined
}

export const buttonLook = ({ style, size }: ButtonLook) => ({
  secondary: style === 'outline',
  compact: size === 'medium',
  minor: size === 'small',
})

const sides = { left: 'flex-start', center: 'center', right: 'flex-end' } as const

/** Where the children of a flex container stand; undefined where the church has set nothing. */
export const flexSide = (position: Position | null | undefined) => (position ? sides[position] : undefined)

/** What the simple blocks leave below themselves. */
export const blockMargin = 24
