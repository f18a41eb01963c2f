import { type Tokens, themeLight } from 'brindo/theme-context'

/** Android's choices are drawn outside of the app's theme, which puts itself in here while it is shown. */
export const drawnTheme: { current: Tokens } = { current: themeLight }
