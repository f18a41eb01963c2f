import { Switch } from 'brindo'
import { useChoice } from '@/core-services/query-cache/choices'
import { readKey } from '@/core-services/query-cache/held_answers'
import { Request } from '@/core-services/signed-requests/request'
import { rereadNow } from './accepted_changes'
import { type RequestAttrs, type Switchable, switchBody } from './delivery_preferences'

export interface HTTPConnectedSwitchProps {
  switchable: Switchable
  requestAttrs: RequestAttrs
  url: string
  /** Once the service has accepted it. */
  onChange: (value: boolean) => void
  /** What `switchable` was read from. */
  readPath: string
  accessibilityLabel: string
}

/** Saves each flip, is locked until the service has answered, and goes back without a word when that fails. */
export function HTTPConnectedSwitch(props: HTTPConnectedSwitchProps) {
  const { switchable, requestAttrs, url, onChange, readPath, accessibilityLabel } = props
  const { value, isSaving, choose } = useChoice(switchable.switchValue, {
    name: JSON.stringify([url, requestAttrs]),
    async send(isOn) {
      await Request.post(url, switchBody(switchable, requestAttrs, isOn))
      onChange(isOn)
    },
    failure: () => undefined,
    // Nobody waits for it: the switch is free again as soon as the change is saved.
    thenRead: async () => void rereadNow(readKey(readPath)),
  })
  return (
    <Switch
      accessibilityLabel={accessibilityLabel}
      value={value}
      disabled={isSaving || !switchable.switchCanBeChanged}
      onValueChange={choose}
    />
  )
}
