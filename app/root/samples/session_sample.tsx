import { Button, Heading, platformMargin, Row, Spinner, space, Text } from 'brindo'
import { Suspense, useContext, useEffect, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { appEvents, SWITCH_SESSION_EVENT } from '../../core-services/app-state/app_events'
import { GlobalsContextProvider } from '../../core-services/app-state/globals_context'
import { ConfigManager } from '../../core-services/monitoring/config_manager'
import { useApiCache, useCache } from '../../core-services/query-cache/cache_hooks'
import { CacheProvider } from '../../core-services/query-cache/cache_provider'
import { EnvironmentManager } from '../../core-services/requests/environment_manager'
import { LoginManager } from '../../core-services/session/login_manager'
import { fullNameForPerson } from '../../core-services/session/person_names'
import type { PersonRecord } from '../../core-services/session/person_record'
import { useLoggedIn } from '../../core-services/session/person_store_hooks'
import {
  SessionContext,
  SessionContextProvider,
  useCurrentCampus,
  useCurrentOrganization,
  useCurrentPerson,
} from '../../core-services/session/session_context'
import '../logout_order'
import { SignInSample } from './sign_in_sample'

const waiting = <Spinner style={{ margin: space(4) }} />

/** Sign in, switch between churches, come back after a reload, log out: the session without the app's real screens. */
export function SessionSample() {
  const [isReady, setIsReady] = useState(false)
  const [runs, setRuns] = useState(0)

  useEffect(() => {
    Promise.all([ConfigManager.activate(), EnvironmentManager.loadEnvironmentPreference()]).then(() => setIsReady(true))
    ConfigManager.setOnRefreshAppCallback(() => setRuns((count) => count + 1))
    return ConfigManager.setUpRealtimeListener()
  }, [])

  if (!isReady) return waiting
  return (
    <CacheProvider key={runs}>
      <GlobalsContextProvider>
        <Suspense fallback={waiting}>
          <SessionContextProvider>
            <SessionPage />
          </SessionContextProvider>
        </Suspense>
      </GlobalsContextProvider>
    </CacheProvider>
  )
}

function SessionPage() {
  const { loggedIn } = useLoggedIn()
  const session = useContext(SessionContext)
  if (session?.switchingSession) return waiting
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ padding: platformMargin, gap: space(2) }}>
      {loggedIn ? <SignedIn /> : <SignInSample />}
    </ScrollView>
  )
}

function SignedIn() {
  const person = useCurrentPerson()
  const organization = useCurrentOrganization()
  const campus = useCurrentCampus()
  const { data: areas = [] } = useApiCache<{ id: string; attributes: { name: string } }[]>({
    path: '/people/v2/active_apps',
  })
  return (
    <>
      <Heading level={1}>{person.id ? fullNameForPerson(person as PersonRecord) : ''}</Heading>
      <Text>{`${organization.attributes?.['name']}, ${campus.attributes?.['name']}`}</Text>
      <Text footnote>{areas.map(({ attributes }) => attributes.name).join(', ')}</Text>
      <OtherChurches currentKey={`session_${organization.id}_${person.id}`} />
      <Button secondary text="Add a church" onPress={() => LoginManager.startANewAccount()} />
      <Button text="Log out" onPress={() => LoginManager.logoutCurrentPerson()} />
    </>
  )
}

async function loadSavedSessions() {
  const keys = Object.keys(await LoginManager.availableSavedSession())
  return Promise.all(keys.map(async (key) => ({ key, church: (await LoginManager.loadSession(key)).org.attributes })))
}

function OtherChurches({ currentKey }: { currentKey: string }) {
  const { data: sessions = [] } = useCache({ key: ['savedSessions', currentKey], function: loadSavedSessions })
  return (
    <View>
      {sessions
        .filter(({ key }) => key !== currentKey)
        .map(({ key, church }) => (
          <Row
            key={key}
            title={`Switch to ${church['name']}`}
            onPress={() => appEvents.emit(SWITCH_SESSION_EVENT, key)}
          />
        ))}
    </View>
  )
}
