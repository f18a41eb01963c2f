import { createContext, useContext } from 'react'
import { type ChatTheme, defaultTheme } from './default_theme'

/** Apart from the chat's context, so that a new token doesn't draw every text again. */
export const ChatThemeContext = createContext(defaultTheme('light'))

export const useChatTheme = (): ChatTheme => useContext(ChatThemeContext)
