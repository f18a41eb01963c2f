import { Switch, type SwitchProps } from 'react-native'
import { isTapMeant } from '../host'

/** Phones hand it every touch, whatever the views around it say. Where nobody takes its word it turns back by itself. */
export const NativeSwitch = ({ onValueChange, style, ...props }: SwitchProps) => (
  <Switch
    // The toolkit's own would hang at the top of its row on an iPhone.
    style={[{ alignSelf: 'center' }, style]}
    {...props}
    onValueChange={(value) => (isTapMeant() ? onValueChange?.(value) : undefined)}
  />
)
