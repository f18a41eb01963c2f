import { Switch } from 'brindo'
import { Request } from '@/core-services/signed-requests/request'
import { type RequestAttrs, type Switchable, switchBody } from './delivery_preferences'
import { useSavedChoice } from './saved_choice'

export interface HTTPConnectedSwitchProps {
  switchable: Switchable
  requestAttrs: RequestAttrs
  url: string
  /** Once the service has accepted it. */
  onChange?: ((value: boolean) => void) | undefined
  accessibilityLabel: string
}

/** Saves each flip, is locked until the service has answered, and goes back without a word when that fails. */
export function HTTPConnectedSwitch({ switchable, requestAttrs, url, onChange, ...props }: HTTPConnectedSwitchProps) {
  const { value, isSaving, isBusy, choose } = useSavedChoice(
    JSON.stringify([url, requestAttrs]),
    switchable.switchValue,
    { save: (isOn) => Request.post(url, switchBody(switchable, requestAttrs, isOn)), onSaved: onChange },
  )
  return (
    <Switch
      {...props}
      value={value}
      disabled={isSaving || !switchable.switchCanBeChanged}
      onValueChange={(isOn) => (isBusy() ? undefined : choose(isOn))}
    />
  )
}
