import { platformMargin, ScrollView, useTheme } from 'brindo'
import { type ReactNode, useLayoutEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { defaultNavigationOptions, hideNavBar } from '@/app-shell/header_options'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { ReadAhead } from '@/core-services/query-cache/read_ahead'
import { SafeAreaView } from '@/platform/device/display'
import { NotFound } from '@/ui-foundation/empty-states/not_found'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { FixedHeaderView } from '@/ui-foundation/headers/fixed_header_view'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { useCalendarOrganization } from '../calendar/calendar_api'
import type { CalendarEvent } from '../calendar/calendar_records'
import { listedEvent } from '../calendar/event_feeds'
import { EventPoster, roomBelowEvent, ShareEvent } from '../event_page_parts'
import { isUsableId } from '../records'
import { CalendarActionBar } from './calendar_action_bar'
import { CalendarEventContent } from './calendar_event_content'
import { CalendarEventDetailSkeleton, EventRowsSkeleton } from './calendar_event_detail_skeleton'
import { useCalendarEvent } from './use_calendar_event'

/** The page of one date in the calendar. */
export function CalendarEventDetail({ route }: ScreenProps<'CalendarEventDetail'>) {
  const eventId = route.params?.event_id
  if (!isUsableId(eventId)) return <NotFound />
  return (
    <>
      <ReadAhead hooks={[useCalendarOrganization]} />
      <Loaded key={eventId} loading={<LoadingEvent eventId={eventId} />}>
        <EventOfId eventId={eventId} />
      </Loaded>
    </>
  )
}

/** The header doesn't come first only to make way for the poster. */
function LoadingEvent({ eventId }: { eventId: string }) {
  const [listed] = useState(() => listedEvent(eventId))
  useEventHeader(listed)
  if (!listed?.attributes.image_url) return <CalendarEventDetailSkeleton />
  return (
    <BelowPoster event={listed}>
      <EventRowsSkeleton />
    </BelowPoster>
  )
}

function EventOfId({ eventId }: { eventId: string }) {
  const { surface0 } = useTheme()
  const { page, refetch } = useCalendarEvent(eventId)
  useEventHeader(page?.event)

  if (!page) return <NotFound />
  const { event, eventSource, registerableURL } = page
  const content = <CalendarEventContent {...page} refreshHandler={refetch} />
  return (
    <SafeAreaView
      edges={eventSource || registerableURL ? [] : ['bottom']}
      style={{ flex: 1, backgroundColor: surface0 }}
    >
      <SetSystemBarsStyles scenario="light" />
      {event.attributes.image_url ? (
        <BelowPoster event={event}>{content}</BelowPoster>
      ) : (
        <ScrollView contentContainerStyle={[styles.plain, roomBelowEvent]}>{content}</ScrollView>
      )}
      <CalendarActionBar eventSource={eventSource} registerableURL={registerableURL} />
    </SafeAreaView>
  )
}

function BelowPoster({ event: { attributes }, children }: { event: CalendarEvent; children: ReactNode }) {
  const { name, image_url, public_url } = attributes
  return (
    <FixedHeaderView
      name={name}
      headerVisual={image_url && <EventPoster uri={image_url} />}
      headerRight={<ShareEvent name={name} url={public_url} />}
      contentContainerStyle={roomBelowEvent}
    >
      {children}
    </FixedHeaderView>
  )
}

/** A poster brings a header of its own. */
function useEventHeader(event: CalendarEvent | undefined) {
  const navigation = useNavigation()
  const { name, image_url, public_url } = event?.attributes ?? {}
  useLayoutEffect(() => {
    const headerRight = () => name !== undefined && <ShareEvent name={name} url={public_url} />
    navigation.setOptions(
      image_url ? hideNavBar : defaultNavigationOptions({ headerShown: true, title: name ?? '', headerRight }),
    )
  }, [navigation, name, image_url, public_url])
}

const styles = StyleSheet.create({ plain: { padding: platformMargin } })
