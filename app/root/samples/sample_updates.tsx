import { Button, platformMargin, space, useTheme } from 'brindo'
import { useState } from 'react'
import { View } from 'react-native'
import { ForceUpdateView } from '@/app-shell/updates/force_update_view'
import { SuggestedUpdateModal } from '@/app-shell/updates/suggested_update_modal'

/** What people with an older version see. */
export function SampleUpdates() {
  const { surface0 } = useTheme()
  const [shown, setShown] = useState<'suggestion' | 'end'>()
  const goToStore = () => {}

  if (shown === 'end') return <ForceUpdateView showInAppStore={goToStore} />
  return (
    <View style={{ flex: 1, padding: platformMargin, gap: space(2), backgroundColor: surface0 }}>
      <Button secondary text="A newer version" onPress={() => setShown('suggestion')} />
      <Button secondary text="A version that may no longer run" onPress={() => setShown('end')} />
      <SuggestedUpdateModal
        visible={shown === 'suggestion'}
        showInAppStore={goToStore}
        skipThisVersion={() => setShown(undefined)}
      />
    </View>
  )
}
