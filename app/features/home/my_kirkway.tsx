import { platformMargin, ScrollView, space, useColorToEdges, useTheme } from 'brindo'
import { useContext, useEffect, useEffectEvent } from 'react'
import type { ScrollViewProps } from 'react-native'
import { useTitle } from '@/app-shell/hooks/use_title'
import { isLoggingOut, sessionGeneration } from '@/core-services/app-state/session_control'
import { usePublishingStore } from '@/core-services/publishing/publishing_store'
import { readAgain } from '@/core-services/query-cache/held_answers'
import { useGlobalsFor, useSetGlobalFor } from '@/core-services/session/globals_context'
import { PersonStore } from '@/core-services/session/person_store'
import { AppInfo } from '@/features/profile'
import { FallbackChurchHome } from '@/features/published-pages'
import { useSafeAreaInsets } from '@/platform/device/display'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { ChurchSwitcherList } from './churches/church_switcher_list'
import { GuestSection } from './churches/guest_section'
import { ActivityAndInvolvementSection } from './sections/activity_and_involvement_section'
import { ScheduleSection } from './sections/my_schedule_section'
import { NotificationsSection } from './sections/notification_section'
import { ProfileHeaderSection } from './sections/profile_section'
import { RefreshContext, RefreshContextProvider } from './sections/refresh_context'
import { useHasSermonNotes } from './sections/use_has_sermon_notes'

/** "Me": the person's own page, and for a guest the way to log in. */
export function MyKirkway() {
  const { isInGuestMode, hasSeenInitialScreen } = useGlobalsFor('auth')
  const startsHere = usePublishingStore('startPagePath') === '/me'
  useClosingStep()

  if (isInGuestMode) return startsHere && !hasSeenInitialScreen ? <FallbackChurchHome /> : <MyKirkwayGuestContent />
  return (
    <RefreshContextProvider>
      <MyKirkwayContent />
    </RefreshContextProvider>
  )
}

function useClosingStep(): void {
  const setHasSeenInitialScreen = useSetGlobalFor('auth', 'hasSeenInitialScreen')
  const close = useEffectEvent((session: number) => {
    // A logout has just reset the flag for the next guest.
    if (session === sessionGeneration() && !isLoggingOut()) setHasSeenInitialScreen(true)
    // The person may have changed their profile from here.
    readAgain(['directory'])
  })
  useEffect(() => {
    const session = sessionGeneration()
    return () => close(session)
  }, [])
}

function MyKirkwayContent() {
  const { isRefreshing, userRefresh } = useContext(RefreshContext)
  const notes = useHasSermonNotes()
  useEffect(() => void PersonStore.executeAfterLoginTasks(), [])
  return (
    <Page
      accessibilityLabel="My Kirkway"
      refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={userRefresh} />}
    >
      <ProfileHeaderSection />
      <NotificationsSection />
      <ScheduleSection />
      <ActivityAndInvolvementSection notes={notes} />
      {/* Before that is known, the row of the notes would push these away from under a finger. */}
      {notes !== undefined && <ChurchSwitcherList />}
    </Page>
  )
}

function MyKirkwayGuestContent() {
  // The church's picture, whose place this may take, leaves its own title behind.
  useTitle('Me')
  return (
    <Page>
      <GuestSection />
      <ChurchSwitcherList />
      <AppInfo />
    </Page>
  )
}

function Page(props: ScrollViewProps) {
  const { surface3 } = useTheme()
  const { bottom } = useSafeAreaInsets()
  const toEdges = useColorToEdges()
  const margins = { paddingHorizontal: platformMargin, paddingTop: space(2), paddingBottom: bottom }
  return (
    <>
      <SetSystemBarsStyles scenario="light" />
      <ScrollView
        {...props}
        style={[{ backgroundColor: surface3 }, toEdges]}
        contentContainerStyle={[margins, { flexGrow: 1 }]}
      />
    </>
  )
}
