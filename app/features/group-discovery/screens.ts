/** What stands around the screens inside one of the person's groups. */
export const loadGroupGuard = async () => (await import('./data/group_context_provider')).GroupContextProvider

/** By route name: the functions that load the screens. */
export const screens = {
  Groups: async () => (await import('./home/groups_index')).GroupsIndex,
  GroupsProfile: async () => (await import('./home/my_groups')).GroupsProfile,
  GroupTypeDetail: async () => (await import('./group-type/group_type_detail')).GroupTypeDetail,
  GroupDetailNonMember: async () => (await import('./public-page/group_detail_nonmember')).GroupPublicPage,
  FullGroupAbout: async () => (await import('./public-page/full_group_about')).FullGroupAbout,
  GroupEventsListNonMember: async () =>
    (await import('./public-events/group_events_list_non_member')).GroupEventsListNonMember,
  GroupEventDetail: async () => (await import('./public-events/group_event_detail')).GroupEventDetail,
  GroupJoinDetail: async () => (await import('./links/group_join_detail')).GroupJoinDetail,
  GroupDigestSubscriptionToken: async () =>
    (await import('./links/group_digest_subscription_token')).GroupDigestSubscriptionToken,
  GroupApplicationsList: async () => (await import('./requests/group_applications_list')).GroupApplicationsList,
  GroupApplicationDetail: async () => (await import('./requests/group_application_detail')).GroupApplicationDetail,
  GroupMembershipDetail: async () =>
    (await import('./members/membership/group_membership_detail')).GroupMembershipDetail,
}
