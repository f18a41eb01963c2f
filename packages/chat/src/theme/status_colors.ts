import { useChatTheme } from './theme_context'

export type StatusAppearance = 'error' | 'info' | 'neutral' | 'success' | 'warning'

type StatusColors = { background: string; text: string; icon: string }

export function useStatusColorAppearanceMap(): Record<StatusAppearance, StatusColors> {
  const { colors } = useChatTheme()
  const composed = (status: Capitalize<StatusAppearance>) => ({
    background: colors[`status${status}ComposedBackground`],
    text: colors[`status${status}ComposedText`],
    icon: colors[`status${status}ComposedIcon`],
  })
  return {
    error: composed('Error'),
    info: composed('Info'),
    neutral: composed('Neutral'),
    success: composed('Success'),
    warning: composed('Warning'),
  }
}
