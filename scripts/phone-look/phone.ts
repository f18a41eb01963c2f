/** The phone that a screen is laid out for, in points. */
export interface Phone {
  os: 'ios' | 'android'
  width: number
  height: number
  /** How much larger the person has set texts. */
  fontScale: number
  isDark: boolean
  insets: { top: number; right: number; bottom: number; left: number }
}

/** A view as React Native hands it to the system. */
export interface View {
  /** Its place among all. */
  id?: number
  type: string
  // biome-ignore lint/suspicious/noExplicitAny: of any kind of view
  props: Record<string, any>
  // biome-ignore lint/suspicious/noExplicitAny: whatever the app has written
  style: Record<string, any>
  children: Array<View | string>
}

/** By `id`. */
export type Places = Array<{ left: number; top: number; width: number; height: number }>
