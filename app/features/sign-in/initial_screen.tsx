import { useTheme } from 'brindo'
import { useEffect } from 'react'
import { View } from 'react-native'
import { useSetGlobalFor } from '../../core-services/app-state/globals_context'
import { SetSystemBarsStyles } from '../../ui-foundation/system_bars_styles'

/** Stands until the app knows its first screen. The launch is over when it goes. */
export function InitialScreen() {
  const { surface0 } = useTheme()
  const setReady = useSetGlobalFor('appLaunch', 'ready')
  useEffect(() => () => setReady(true), [setReady])
  return (
    <View style={{ flex: 1, backgroundColor: surface0 }}>
      <SetSystemBarsStyles scenario="light" />
    </View>
  )
}
