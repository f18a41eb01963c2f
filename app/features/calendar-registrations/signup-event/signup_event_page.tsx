import { Heading, space, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { usePromise } from '@/core-services/app-state/use_promise'
import { SafeAreaView } from '@/platform/device/display'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'
import { FixedHeaderView } from '@/ui-foundation/headers/fixed_header_view'
import { SectionHeading } from '@/ui-foundation/headers/section_heading'
import { StyledWebView } from '@/ui-foundation/html/styled_webview'
import { EventPoster, roomBelowEvent, ShareEvent, TagBadges } from '../event_page_parts'
import { DateTile } from '../signups/date_tile'
import type { RegistrationEventData } from '../signups/registrations_api'
import type { SignupEvent } from '../signups/signup_records'
import { useSoftArrival } from '../use_soft_arrival'
import { EventAttendeeTypes } from './event_attendee_types'
import { EventLocation } from './event_location'
import { RegistrationBar } from './registration_bar'
import { isAnnouncementOnly } from './registration_rules'
import { DatesAndTimes } from './times/dates_and_times'

interface SignupEventPageProps extends RegistrationEventData {
  timeZone: string
  reload: () => Promise<unknown>
}

export function SignupEventPage({ event, timeZone, reload, ...parts }: SignupEventPageProps) {
  const { campuses, categories, attendeeTypes, eventLocation, eventTimes } = parts
  const { name, logo_url, public_url, description, registered_for_event } = event.attributes
  const hasSeparateTimes = Boolean(event.attributes.register_for_separate_times)
  const isAnnouncement = isAnnouncementOnly(event.attributes)
  const { resolve: refresh, isPending: isRefreshing } = usePromise(reload)
  useSoftArrival()

  return (
    <View style={styles.page}>
      <FixedHeaderView
        name={name}
        headerVisual={logo_url ? <EventPoster uri={logo_url} /> : <DatePoster event={event} timeZone={timeZone} />}
        hideHeaderGradient={!logo_url}
        headerRight={<ShareEvent name={name} url={public_url} />}
        refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={() => void refresh()} />}
        contentContainerStyle={roomBelowEvent}
      >
        <Heading level={2}>{name}</Heading>
        <TagBadges tags={[...campuses, ...categories]} style={styles.tags} />
        {eventTimes.length > 0 && <DatesAndTimes {...{ eventTimes, attendeeTypes, timeZone, hasSeparateTimes }} />}
        {eventLocation && (
          <EventLocation location={eventLocation.attributes} mayAttend={registered_for_event || isAnnouncement} />
        )}
        {typeof description === 'string' && (
          <>
            <SectionHeading title="Details" />
            <StyledWebView html={description} />
          </>
        )}
        {!isAnnouncement && !hasSeparateTimes && <EventAttendeeTypes event={event} attendeeTypes={attendeeTypes} />}
      </FixedHeaderView>
      {!isAnnouncement && <RegistrationBar event={event} timeZone={timeZone} />}
    </View>
  )
}

function DatePoster(tile: { event: SignupEvent; timeZone: string }) {
  const { surface3 } = useTheme()
  return (
    <SafeAreaView edges={['top']} style={[StyleSheet.absoluteFill, styles.tile, { backgroundColor: surface3 }]}>
      <DateTile {...tile} />
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  tags: { marginTop: space(2) },
  tile: { alignItems: 'center', justifyContent: 'center' },
})
