/*
 * Shows a single notification and marks it as read on opening. The route's id is checked and made
 * into a path, the record is read under Loaded, which takes care of waiting and refusal, and the
 * result is either drawn or replaced by the not-found screen. An unusable id, a refused read and
 * an answer without a record all end in that same replacement.
 */
import { Button, Heading, Icon, platformMargin, ScrollView, space, Text, useColorToEdges, useTheme } from 'brindo'
import { datetime } from 'datetime-fmt'
import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, View } from 'react-native'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { useRead } from '@/core-services/query-cache/reads'
import { segmentOf } from '@/core-services/requests/path_segment'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { markRead, notificationPath } from './inbox_api'
import { isUnread, type NotificationRecord, processPayload } from './notification_record'
import { PageSpinner } from './page_spinner'
import { NotificationKind } from './row_rules'

/** One notification in full: an announcement, or whatever else leads to no other screen. */
export function NotificationsShowContainer({ route }: ScreenProps<'Notification'>) {
  const { legacySurface0 } = useTheme()
  const { id: personId } = useCurrentPerson()
  // Nothing comes back for an id that can't be a path segment, and then no request is made.
  const id = segmentOf(route.params?.id)
  // Stands above the early return because hooks must run in the same order on each render. The
  // spinner shares the style, so the background stays the same while loading.
  const surface = { flex: 1, backgroundColor: legacySurface0, ...useColorToEdges() }
  if (!personId) return null
  // The key mounts everything below afresh for another id, so the title and the read mark are
  // dealt with again for that notification.
  return (
    <View style={surface}>
      <Loaded key={id} what="this notification" loading={<PageSpinner style={surface} />} refused={<LeadToNotFound />}>
        {id ? <NotificationsShow path={notificationPath(personId, id)} /> : <LeadToNotFound />}
      </Loaded>
    </View>
  )
}

function NotificationsShow({ path }: { path: string }) {
  // An answer that holds no record gives an empty array, so the record is undefined here.
  const [record] = processPayload(useRead(path))
  return record ? <Opened record={record} /> : <LeadToNotFound />
}

function LeadToNotFound() {
  const navigation = useNavigation()
  // Replacing, not pushing, keeps this empty screen out of the way back.
  useOnceInFront(true, () => navigation.replace('PageNotFound'))
  return null
}

function Opened({ record }: { record: NotificationRecord }) {
  const { tint5 } = useTheme()
  const navigation = useNavigation()
  // The empty default can't be parsed as a date, so a missing time draws empty text, just as an
  // unreadable one does.
  const { kind, created_at = '' } = record.attributes
  // Without a payload both are undefined, which leaves the icon and the time. The button needs an
  // alert as well as its own text.
  const { alert, content } = record.payload ?? {}

  const open = useEffectEvent(() => {
    navigation.setOptions({ title: kind === NotificationKind.KWA_Announcement ? 'Announcement' : 'Notification' })
    // The lists and the header's dot hear of it from the service.
    if (isUnread(record)) markRead(record).catch(() => {})
  })
  // Runs on mount alone. The effect event reads the current record without being a dependency, so
  // a record that is read again doesn't send a second mark.
  useEffect(() => open(), [])

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Icon name="general#megaphone" size={60} style={{ color: tint5 }} />
      <View style={styles.head}>
        {alert && (
          <Heading level={2} style={styles.centred}>
            {alert.title}
          </Heading>
        )}
        <Text footnote style={styles.centred}>
          {Number.isNaN(Date.parse(created_at)) ? '' : datetime(created_at, { style: 'relative' })}
        </Text>
      </View>
      {alert?.body && <Text>{alert.body}</Text>}
      {alert && content?.button_1_text && (
        <Button
          secondary
          text={content.button_1_text}
          onPress={() => content.button_1_link && proposeVisit(content.button_1_link)}
        />
      )}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: space(3), paddingHorizontal: platformMargin, paddingVertical: space(5) },
  head: { gap: space(1) },
  centred: { textAlign: 'center' },
})
