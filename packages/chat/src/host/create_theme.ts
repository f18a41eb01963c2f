import type { Optional } from 'brindo/primitives'
import { useMemo } from 'react'
import type { ColorScheme } from '../theme/alias_tokens'
import { type ChatColors, type ChatTheme, defaultTheme } from '../theme/default_theme'
import { chatHost } from './host'

type ChatThemeOverride = Optional<{
  colors: Optional<ChatColors>
  button: Optional<ChatTheme['button']>
  showBadgeProductLogo: boolean
}>

export type CreateChatThemeProps = Optional<{ theme: ChatThemeOverride; colorScheme: ColorScheme }>

const isObject = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null

/** Member by member at every depth. One without a value keeps the default. */
function merged(base: unknown, override: unknown): unknown {
  if (!isObject(base) || !isObject(override)) return override === undefined ? base : override
  const changes = Object.entries(override).map(([name, value]) => [name, merged(base[name], value)])
  return Object.assign(Array.isArray(base) ? [] : {}, base, Object.fromEntries(changes))
}

export function useCreateChatTheme({ theme, colorScheme }: CreateChatThemeProps = {}): ChatTheme {
  const { useColorScheme } = chatHost()
  const systemScheme = useColorScheme()
  const scheme = colorScheme ?? systemScheme
  return useMemo(() => merged(defaultTheme(scheme), theme) as ChatTheme, [scheme, theme])
}
