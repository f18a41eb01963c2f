import { BUILT_IN_PAGES, builtInPageIsPublished, useIsServicesUser } from '@/app-shell/built_in_pages'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { usePublishingStore } from '@/core-services/publishing/publishing_store'
import { useCanChat } from '@/core-services/session/chat_me'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { DisclosureRow, PreferencesPage } from './preference_rows'

/** Leads to the settings of each area that concerns the person. */
export function NotificationPreferencesList({ navigation }: ScreenProps<'NotificationPreferencesList'>) {
  usePublishingStore('builtInPages')
  const areas = [
    { label: 'Chat conversations', route: 'ChatNotificationPreferencesDetail', isShown: useCanChat() },
    { label: 'Team and schedule', route: 'TeamAndScheduleNotificationPreferencesDetail', isShown: useIsServicesUser() },
    { label: 'Giving', route: 'NotificationPreferences', isShown: builtInPageIsPublished(BUILT_IN_PAGES.giving) },
    { label: 'Groups', route: 'NotificationGroupsList', isShown: builtInPageIsPublished(BUILT_IN_PAGES.groups) },
  ] as const

  return (
    <PreferencesPage>
      <ListSegment variant="no-surface">
        {areas.map(
          ({ label, route, isShown }) =>
            isShown && <DisclosureRow key={route} label={label} onPress={() => navigation.navigate(route)} />,
        )}
      </ListSegment>
    </PreferencesPage>
  )
}
