import { phone } from 'brindo/host'
import { NativeSwitch } from 'brindo/primitives'
import type { SwitchProps } from 'react-native'
import type { ChatColors } from '../theme/default_theme'
import { useChatTheme } from '../theme/theme_context'

function androidColors({ value, disabled }: SwitchProps, colors: ChatColors): SwitchProps {
  const { fillColorNeutral030, fillColorNeutral050Base, fillColorNeutral060, androidSwitchThumbColor } = colors
  return {
    thumbColor: value && !disabled ? androidSwitchThumbColor : fillColorNeutral050Base,
    trackColor: disabled ? { true: fillColorNeutral060, false: fillColorNeutral060 } : { false: fillColorNeutral030 },
  }
}

export function Switch(props: SwitchProps) {
  const { colors } = useChatTheme()
  return <NativeSwitch {...(phone() === 'android' && androidColors(props, colors))} {...props} />
}
