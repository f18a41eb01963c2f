import { useFocusEffect } from '@react-navigation/native'
import { THEMES, useTheme } from 'brindo'
import { useCallback, useState } from 'react'
import { BrowserHelper } from '@/app-shell/browser_helper'
import { BUILT_IN_PAGES, builtInPageIsPublished } from '@/app-shell/built_in_pages'
import { useBiometrics } from '@/app-shell/lock/use_biometrics'
import { useNavigation } from '@/core-services/app-state/routes'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { LinkRow, SwitchRow } from '@/ui-foundation/lists/settings_rows'

export function PreferencesSection({ isServicesUser }: { isServicesUser: boolean }) {
  const { navigate } = useNavigation()
  const { selected } = useTheme()
  const [browserName, setBrowserName] = useState('')
  useFocusEffect(
    useCallback(() => {
      BrowserHelper.getDefaultBrowser().then(({ name }) => setBrowserName(name))
    }, []),
  )
  return (
    <ListSegment variant="no-surface" heading="Settings">
      <BiometricPreference />
      <LinkRow
        text="Open links in"
        value={browserName}
        stacksAbove={1.6}
        onPress={() => navigate('AvailableBrowserList')}
      />
      <LinkRow text="Appearance" value={THEMES[selected]} stacksAbove={1.4} onPress={() => navigate('SelectTheme')} />
      {(isServicesUser || builtInPageIsPublished(BUILT_IN_PAGES.groups)) && (
        <LinkRow text="Notifications" onPress={() => navigate('NotificationPreferencesList')} />
      )}
    </ListSegment>
  )
}

function BiometricPreference() {
  const { type, enabled, enroll, disable } = useBiometrics()
  if (!type) {
    LogManager.info('BiometricPreference', 'Option hidden from user, not supported')
    return null
  }
  return (
    <SwitchRow
      text={`Require ${type} to use app`}
      accessibilityLabel={`Turn ${enabled ? 'off' : 'on'} ${type} requirement`}
      value={enabled}
      onValueChange={(isOn) => (isOn ? enroll() : disable())}
    />
  )
}
