/*
 * Brings about the ways a screen can fail: an error while rendering, an error told to the whole
 * app, and a read that the service refuses. The outer boundary stands around the sign-in and the
 * navigator, while the screens with data have a closer wrapper of their own.
 */
import { Button, Heading, platformMargin, space } from 'brindo'
import { useState } from 'react'
import { View } from 'react-native'
import { appEvents, ERROR_EVENT } from '@/core-services/app-state/app_events'
import { useRead } from '@/core-services/query-cache/reads'
import type { Resource } from '@/core-services/requests/json_api'
import { ErrorBoundary } from '@/ui-foundation/errors/error_boundary'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { MaintenanceModeModal } from '@/ui-foundation/errors/maintenance_mode_modal'
import { SampleNavigator } from './sample_navigator'
import { SignedIn } from './signed_in'

/** What people see when a screen fails. A test can make the service refuse "/publishing/v2/pages/about" as it likes. */
export const SampleFailures = () => (
  <ErrorBoundary>
    <SignedIn>
      <MaintenanceModeModal />
      <SampleNavigator screens={{ Failures, Page, RetryablePage }} screenOptions={{}} />
    </SignedIn>
  </ErrorBoundary>
)

/**
 * Navigation is optional, so without a navigator the two lower buttons do nothing.
 */
function Failures({ navigation }: { navigation?: { navigate: (route: string) => void } }) {
  const [isBroken, setIsBroken] = useState(false)
  // Error boundaries catch what is thrown while rendering, not in a press handler. The button
  // therefore only sets the state, and the render that follows throws.
  if (isBroken) throw new Error('This screen is broken')
  return (
    <View style={{ padding: platformMargin, gap: space(2) }}>
      <Button text="Break this screen" onPress={() => setIsBroken(true)} />
      <Button
        text="Tell all screens"
        onPress={() => appEvents.emit(ERROR_EVENT, new Error('Manual app crash triggered'))}
      />
      <Button secondary text="Screen with data" onPress={() => navigation?.navigate('Page')} />
      <Button secondary text="Screen that can retry" onPress={() => navigation?.navigate('RetryablePage')} />
    </View>
  )
}

/**
 * Has to be rendered inside Loaded, as it has no view of its own for waiting or failing.
 */
function ChurchPage() {
  // The data is used at once without a check, so this counts on useRead not returning before there
  // is something to show.
  const { data } = useRead<Resource>('/publishing/v2/pages/about')
  return (
    <View style={{ padding: platformMargin }}>
      <Heading level={2}>{data.attributes['title']}</Heading>
    </View>
  )
}

const Page = () => (
  <Loaded>
    <ChurchPage />
  </Loaded>
)
/**
 * Wraps the same content and the same read as Page, so retryable is the only difference between
 * the two.
 */
const RetryablePage = () => (
  <Loaded retryable>
    <ChurchPage />
  </Loaded>
)
