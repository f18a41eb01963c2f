import { Button, Heading, platformMargin, space, Text } from 'brindo'
import { useState } from 'react'
import { View } from 'react-native'
import { appEvents, ERROR_EVENT } from '../../core-services/app-state/app_events'
import { useSuspenseApiCache } from '../../core-services/query-cache/cache_hooks'
import { ErrorBoundary } from '../../ui-foundation/errors/error_boundary'
import { withSuspenseWrapper } from '../../ui-foundation/errors/suspense_wrapper'
import { MaintenanceModeModal } from '../../ui-foundation/maintenance_mode_modal'
import { SampleNavigator } from './sample_navigator'
import { SignedIn } from './signed_in'

/** What people see when a screen fails. A test can make the service refuse "/people/v2/active_apps" as it likes. */
export const SampleFailures = () => (
  <ErrorBoundary>
    <SignedIn>
      <MaintenanceModeModal />
      <SampleNavigator screens={{ Failures, Areas, RetryableAreas }} screenOptions={{}} />
    </SignedIn>
  </ErrorBoundary>
)

function Failures({ navigation }: { navigation?: { navigate: (route: string) => void } }) {
  const [isBroken, setIsBroken] = useState(false)
  if (isBroken) throw new Error('This screen is broken')
  return (
    <View style={{ padding: platformMargin, gap: space(2) }}>
      <Button text="Break this screen" onPress={() => setIsBroken(true)} />
      <Button
        text="Tell all screens"
        onPress={() => appEvents.emit(ERROR_EVENT, new Error('Manual app crash triggered'))}
      />
      <Button secondary text="Screen with data" onPress={() => navigation?.navigate('Areas')} />
      <Button secondary text="Screen that can retry" onPress={() => navigation?.navigate('RetryableAreas')} />
    </View>
  )
}

function AreaList() {
  const { data } = useSuspenseApiCache<{ id: string; attributes: { name: string } }[]>({
    path: '/people/v2/active_apps',
  })
  return (
    <View style={{ padding: platformMargin, gap: space(1) }}>
      <Heading level={2}>What the church uses</Heading>
      {data.map(({ id, attributes }) => (
        <Text key={id}>{attributes.name}</Text>
      ))}
    </View>
  )
}

const Areas = withSuspenseWrapper(AreaList)
const RetryableAreas = withSuspenseWrapper(AreaList, undefined, { retryable: true })
