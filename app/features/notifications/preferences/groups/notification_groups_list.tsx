import { Suspense } from 'react'
import { BUILT_IN_PAGES, builtInPageIsPublished } from '@/app-shell/built_in_pages'
import { useNavigation } from '@/core-services/app-state/routes'
import { useRead } from '@/core-services/query-cache/reads'
import { Alert } from '@/platform/windows/alert'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { AfterFailure } from '../after_failure'
import { ListLoading } from '../notification_preferences_loading'
import { DisclosureRow, PreferencesPage } from '../preference_rows'
import { NOTIFIABLES, type Notifiable } from './group_preferences'

/** The person's groups, each leading to what it may tell them of. */
export const NotificationGroupsList = () => (
  <Suspense fallback={<ListLoading />}>
    <Notifiables />
  </Suspense>
)

function Notifiables() {
  const navigation = useNavigation()
  const { data: notifiables } = useRead<Notifiable[] | null>(NOTIFIABLES, { failed: null })

  function giveUp() {
    Alert.alert('There was a problem loading your notifiables. Please try again.')
    navigation.popTo('Profile')
  }
  const open = (notifiable_id: string) =>
    navigation.navigate('GroupsNotificationPreferencesDetail', { notifiable_id, listHeading: 'Push notifications' })

  if (!builtInPageIsPublished(BUILT_IN_PAGES.groups)) return <PreferencesPage />
  if (!notifiables) return <AfterFailure tell={giveUp} />
  return (
    <PreferencesPage>
      {notifiables.length > 0 && (
        <ListSegment variant="no-surface">
          {notifiables.map(({ id, attributes }) => (
            <DisclosureRow key={id} label={attributes.title} onPress={() => open(id)} />
          ))}
        </ListSegment>
      )}
    </PreferencesPage>
  )
}
