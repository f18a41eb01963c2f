import type { SwitchProps as NativeSwitchProps } from 'react-native'
import { useTheme } from '../theme/theme_context'
import { NativeSwitch } from './native_switch'

export type SwitchProps = Omit<NativeSwitchProps, 'onChange'>

/** The phone's switch in the theme's colours. The caller keeps whether it is on, and names it for screen readers. */
export function Switch({ trackColor, ...props }: SwitchProps) {
  const { switchTrackColor, buttonSuccess } = useTheme()
  const track = { false: switchTrackColor, true: buttonSuccess, ...trackColor }
  return <NativeSwitch trackColor={track} ios_backgroundColor={track.false} thumbColor="white" {...props} />
}
