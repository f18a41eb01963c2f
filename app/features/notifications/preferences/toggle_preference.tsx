import { ListItem } from '@/ui-foundation/lists/list_segment'
import type { Switchable } from './delivery_preferences'
import { HTTPConnectedSwitch, type HTTPConnectedSwitchProps } from './http_connected_switch'
import { RowLabel } from './preference_rows'

interface TogglePreferenceProps extends Omit<HTTPConnectedSwitchProps, 'switchable' | 'accessibilityLabel'> {
  preference: Switchable & { label: string }
}

export function TogglePreference({ preference, ...props }: TogglePreferenceProps) {
  return (
    <ListItem>
      <ListItem.Content>
        <RowLabel>{preference.label}</RowLabel>
        <HTTPConnectedSwitch switchable={preference} accessibilityLabel={preference.label} {...props} />
      </ListItem.Content>
    </ListItem>
  )
}
