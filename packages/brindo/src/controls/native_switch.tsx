import { Switch, type SwitchProps } from 'react-native'
import { isTapMeant } from '../host'

/** Phones hand it every touch, whatever the views around it say. Where nobody takes its word it turns back by itself. */
export const NativeSwitch = ({ onValueChange, ...props }: SwitchProps) => (
  <Switch {...props} onValueChange={(value) => (isTapMeant() ? onValueChange?.(value) : undefined)} />
)
