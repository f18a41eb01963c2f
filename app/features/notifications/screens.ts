/** The screens by route name: the functions that load them. */
export const screens = {
  Notifications: async () => (await import('./inbox/notifications')).Notifications,
  Notification: async () => (await import('./inbox/show')).NotificationsShowContainer,
  ClientInfo: async () => (await import('./client_info')).ClientInfo,
  NotificationPreferencesList: async () =>
    (await import('./preferences/notification_preferences_list')).NotificationPreferencesList,
  NotificationGroupsList: async () =>
    (await import('./preferences/groups/notification_groups_list')).NotificationGroupsList,
  GroupsNotificationPreferencesDetail: async () =>
    (await import('./preferences/groups/groups_notification_preferences_detail')).GroupsNotificationPreferencesDetail,
  GroupsNotificationPreferencesPreferenceOptions: async () =>
    (await import('./preferences/groups/preference_options')).GroupsNotificationPreferencesPreferenceOptions,
  TeamAndScheduleNotificationPreferencesDetail: async () =>
    (await import('./preferences/apps/team_and_schedule_notification_preferences_detail'))
      .TeamAndScheduleNotificationPreferencesDetail,
  ChatNotificationPreferencesDetail: async () =>
    (await import('./preferences/apps/chat_notification_preferences_detail')).ChatNotificationPreferencesDetail,
  ChatPreferredAppDetails: async () =>
    (await import('./preferences/apps/chat_preferred_app_details')).ChatPreferredAppDetails,
}
