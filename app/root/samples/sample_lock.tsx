/*
 * One screen for the lock, which useBiometrics switches on and off, and for two notices about
 * updates. What is shown beyond the lock depends on a single state: nothing, a suggestion in a
 * modal over the page, or a view that takes the place of the page.
 */
import { Button, platformMargin, space, Text, useTheme } from 'brindo'
import { useState } from 'react'
import { View } from 'react-native'
import { useBiometrics } from '@/app-shell/lock/use_biometrics'
import { ForceUpdateView } from '@/app-shell/updates/force_update_view'
import { SuggestedUpdateModal } from '@/app-shell/updates/suggested_update_modal'

/** Switches the lock of the app on, and shows what people with an older version see. */
export function SampleLock() {
  const { surface0 } = useTheme()
  // Without a type there is nothing to lock with, so the text says so and the button for switching
  // on is disabled.
  const { type, enabled, enroll, disable } = useBiometrics()
  const [shown, setShown] = useState<'suggestion' | 'end'>()
  const goToStore = () => {}

  // This return must stay below the hooks, which have to run in the same order at each drawing.
  if (shown === 'end') return <ForceUpdateView showInAppStore={goToStore} />
  return (
    <View style={{ flex: 1, padding: platformMargin, gap: space(2), backgroundColor: surface0 }}>
      <Text>
        {type ? `The app ${enabled ? 'opens only with' : 'can be locked by'} ${type}.` : 'This phone knows nobody.'}
      </Text>
      {enabled ? (
        <Button secondary text="Switch the lock off" onPress={disable} />
      ) : (
        <Button secondary disabled={!type} text="Switch the lock on" onPress={enroll} />
      )}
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
