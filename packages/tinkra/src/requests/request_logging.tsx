/*
 * Shows the logging options and passes each change on to `RequestManager`, which stores it. The
 * component keeps its own copies in state, because the manager is a plain object whose changes
 * cause no render. The options nest: the start time is dimmed without the initial log, the
 * duration and the response objects without the finished log.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { Checkbox } from '../ui'
import { Dimmed } from '../ui/dimmed'
import { layout, SwitchRow } from '../ui/section_parts'
import { RequestManager } from './request_manager'
import type { LogSettings } from './request_settings'

export function RequestLogging() {
  const [enabled, setEnabled] = useState(RequestManager.loggingEnabled)
  const [settings, setSettings] = useState(RequestManager.logSettings)

  const toggle = (isOn: boolean) => {
    if (isOn) RequestManager.enableLogging()
    else RequestManager.disableLogging()
    setEnabled(isOn)
  }

  // Builds the two props that a checkbox needs for one option. Just the changed name goes to the
  // manager, which merges it into the rest. Dimming doesn't reset an option, so it shows its old
  // value when its parent is ticked again.
  const setting = (name: keyof LogSettings) => ({
    value: settings[name],
    onChange(value: boolean) {
      setSettings((before) => ({ ...before, [name]: value }))
      RequestManager.setLogSettings({ [name]: value })
    },
  })

  return (
    <View>
      <SwitchRow label="Enable request logging" value={enabled} onChange={toggle} />
      <Dimmed unless={enabled} style={layout.indented}>
        <Checkbox label="Include initial log" {...setting('initial')} />
        <Dimmed unless={settings.initial} style={layout.indented}>
          <Checkbox label="Include start time" {...setting('startTime')} />
        </Dimmed>
        <Checkbox label="Include finished log" {...setting('end')} />
        <Dimmed unless={settings.end} style={layout.indented}>
          <Checkbox label="Include duration" {...setting('duration')} />
          <Checkbox label="Include response objects" {...setting('responses')} />
        </Dimmed>
      </Dimmed>
    </View>
  )
}
