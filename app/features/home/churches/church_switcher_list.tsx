import { Button, space } from 'brindo'
import { useCallback, useEffect, useState } from 'react'
import { useNavigation } from '@/core-services/app-state/routes'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { LoginManager } from '@/core-services/session/login_manager'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { offerLogout, offerSwitch, searchForChurch } from './church_choices'
import { ChurchSwitcherItem } from './church_switcher_item'

/** The logins that are saved on this phone. */
export function ChurchSwitcherList() {
  const navigation = useNavigation()
  const isGuest = !useCurrentPerson().id
  const [sessionKeys, setSessionKeys] = useState<string[]>()
  const loadKeys = useCallback(() => {
    LoginManager.availableSavedSession().then(
      (sessions) => setSessionKeys(Object.keys(sessions)),
      (error) => LogManager.error(error, { message: 'The saved sessions could not be read' }),
    )
  }, [])
  useEffect(loadKeys, [loadKeys])

  if (!sessionKeys) return null
  return (
    <ListSegment
      variant="card"
      heading="My churches"
      renderHeadingRight={() => (
        <Button minor secondary text="Church search" onPress={() => searchForChurch(isGuest)} />
      )}
    >
      {sessionKeys.length === 0 && (
        <BlankState
          iconName="church"
          iconType="FontAwesome6"
          message="No saved churches"
          style={{ paddingTop: space(1), paddingBottom: space(1) }}
        />
      )}
      {sessionKeys.map((sessionKey) => (
        <ChurchSwitcherItem
          key={sessionKey}
          sessionKey={sessionKey}
          onLogout={() => offerLogout(sessionKey, navigation)}
          onSwitchChurch={() => offerSwitch(sessionKey, loadKeys)}
        />
      ))}
    </ListSegment>
  )
}
