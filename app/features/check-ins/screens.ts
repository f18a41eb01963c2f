export { loadedCheckInsStore, startsOnCheckIns } from './prepared/loaded_store'

/** The screens by route name: the functions that load them. */
export const screens = {
  Checkins: async () => (await import('./entry/checkins_index')).CheckInsIndex,
  CheckInsAnnouncement: async () => (await import('./entry/announcement')).Announcement,
  CheckInsHouseholdsList: async () => (await import('./entry/checkins_households_list')).CheckInsHouseholdsList,
  CheckInsEventHouseholdForm: async () =>
    (await import('./choices/checkins_event_household_form')).CheckInsEventHouseholdForm,
  PreCheckGroupDetail: async () => (await import('./pre-check-group/pre_check_group_detail')).PreCheckGroupDetail,
  CheckInGroupsIndex: async () => (await import('./codes/check_in_groups_index')).CheckInGroupsIndex,
  CheckInGroupDetail: async () => (await import('./codes/check_in_group_detail')).CheckInGroupDetail,
}
