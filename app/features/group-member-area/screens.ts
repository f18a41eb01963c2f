const memberView = async () => (await import('./tabs/navigation')).GroupDetailMemberStack

/** By route name: the functions that load the screens. */
export const screens = {
  GroupDetailMemberStack: memberView,
  GroupDetailMemberTab: memberView,
  FullGroupMembersList: memberView,
  FullGroupPastEventsList: async () => (await import('./events/full_group_past_events')).FullGroupPastEvents,
  MyGroupEventDetail: async () => (await import('./event-page/my_group_event_detail')).MyGroupEventDetail,
  GroupEventEncryptedRSVP: async () => (await import('./event-page/answers/encrypted_rsvp')).GroupEventEncryptedRSVP,
  GroupAttendanceListView: async () => (await import('./report/group_attendance_list_view')).GroupAttendanceListView,
  GroupResourceDetail: async () => (await import('./resources/group_resource_detail')).GroupResourceDetail,
  GroupEmailMembers: async () => (await import('./email/group_email_members')).GroupEmailMembers,
}
