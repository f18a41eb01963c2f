const overview = async () => (await import('./overview/my_giving')).MyGivingIndexWrapper

export const screens = {
  MyGiving: overview,
  PlannedGiving: overview,
  Text2Give: overview,
  DonationHistoryChoices: async () => (await import('./history/donation_history_choices')).DonationHistoryChoices,
  FullDonationHistory: async () => (await import('./history/full_donation_history')).FullDonationHistoryWrapper,
  InKindDonationsHistory: async () => (await import('./history/in_kind_donations_history')).InKindDonationsHistory,
  DonationDetail: async () => (await import('./history/donation_detail')).DonationDetail,
  InKindDonationDetail: async () => (await import('./history/in_kind_donation_detail')).InKindDonationDetail,
  FullRecurringList: async () => (await import('./recurring/full_recurring_list')).FullRecurringListWrapper,
  FullPledgesList: async () => (await import('./pledges/full_pledges_list')).FullPledgesListWrapper,
  FullStatementsList: async () => (await import('./statements/full_statements_list')).FullStatementsListWrapper,
  NotificationPreferences: async () =>
    (await import('./preferences/notification_preferences')).NotificationPreferencesWrapper,
}
