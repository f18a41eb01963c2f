import { webSiteOrigin } from './settings'

/** The beginning of an id, as links may carry more behind it: "123.html" or "42/edit". */
export const sanitizeIdParam = (value: string): string => /^[\w-]*/.exec(value)?.[0] ?? ''

/**
 * Where a path leads. Its parts stand between slashes: words that must be the same, and parameters such as ":id", each
 * for one part of the path.
 */
export type PathEntry = string | { path: string; parse: Record<string, (value: string) => string> }
export type PathMap = Record<string, PathEntry>

const homeAndDirectory = {
  ChurchHome: 'home',
  Directory: 'directory',
  DirectoryEdit: 'directoryEdit/:option',
  DirectoryView: 'directoryView/:view',
  DirectoryProfile: 'directory/people/:person_id',
  DirectoryHouseholdProfile: 'directory/households/:household_id',
  Notifications: 'notifications',
  Notification: 'notifications/:id',
}

const giving = {
  Giving: 'giving',
  GivingTo: 'giving/to/:fund_id',
  DonationSetup: 'giving/donate',
  MyGiving: 'giving/profile',
  PaymentMethodsList: 'giving/profile/payment-methods',
  MyPaymentMethodsList: 'profile/payment-methods',
  FullPledgesList: 'giving/profile/pledges',
  FullRecurringList: 'giving/profile/recurring-donations',
  FullDonationHistory: 'giving/profile/donations',
  FullStatementsList: 'giving/profile/statements',
  NotificationPreferences: 'giving/profile/notifications',
  PlannedGiving: 'giving/profile/planned',
  Text2Give: 'giving/profile/text-to-give',
  GuestGivingDetail: 'giving/guest',
}

const groups = {
  Groups: 'groups',
  GroupsProfile: 'groups/profile',
  GroupApplicationsList: 'my/groups/:group_id/applications',
  GroupApplicationDetail: 'my/groups/:group_id/applications/:application_id',
  GroupResourceDetail: 'my/groups/:group_id/resources/:resource_id',
  FullGroupPastEventsList: 'my/groups/:group_id/events/past',
  GroupEventDetail: 'groups/events/:event_id',
  GroupJoinDetail: 'groups/join/:token_id',
  GroupEventEncryptedRSVP: 'groups/encrypted_rsvps/:token',
  GroupDigestSubscriptionToken: 'groups/digest_subscriptions/:token',
  MyGroupEventDetail: 'my/groups/:group_id/events/:event_id',
  GroupAttendanceListView: 'groups/:group_id/attendance',
  GroupMembershipDetail: 'groups/:group_id/memberships/:membership_id',
  GroupDetailNonMember: 'groups/:group_type_slug/:group_slug',
  GroupEventsListNonMember: 'groups/:group_id/events/upcoming',
  GroupTypeDetail: 'groups/:group_type_slug',
  FullGroupMembersList: 'groups/:group_id/memberships',
  GroupDetailMemberStack: 'my/groups/:group_id',
  GroupDetailMemberTab: 'my/groups/:group_id/:tab',
}

const checkIns = {
  Checkins: 'check-ins',
}

const profile = {
  Profile: 'profile',
  ProfileEdit: 'profile/edit',
  ProfileContactAndInfo: 'me/profile/contact-and-info',
  ProfileEditMe: 'me/profile/contact-and-info/edit',
  ProfileHouseholds: 'profile/households',
  ProfileAndHousehold: 'me/profile-and-household',
  HouseholdDetail: 'households/:household_id',
}

const calendar = {
  Calendar: 'calendar',
  CalendarEventDetail: 'calendar/event/:event_id',
  CalendarEventRequestForm: 'calendar/forms/:form_id',
}

const registrations = {
  Registrations: 'registrations',
  RegistrationsEvents: 'registrations/events',
  RegistrationsProfile: 'registrations/profile',
  RegistrationsEventsFilterCampusCategory: 'registrations/events/campus/:campus_id/category/:category_id',
  RegistrationsEventsFilterCategoryCampus: 'registrations/events/category/:category_id/campus/:campus_id',
  RegistrationsEventsFilterJustCampus: 'registrations/events/campus/:campus_id',
  RegistrationsEventsFilterJustCategory: 'registrations/events/category/:category_id',
  RegistrationsEventIndex: { path: 'registrations/events/:event_id', parse: { event_id: sanitizeIdParam } },
  RegistrationsSignupIndex: { path: 'registrations/signups/:event_id', parse: { event_id: sanitizeIdParam } },
}

const pagesAndSermons = {
  TabBarOverflow: 'tab-bar-overflow',
  CustomPage: 'pages/:slug',
  Sermons: 'channels',
  SermonsRoot: 'channelsDeeplink',
  Channel: 'channels/:channel_id',
  SeriesList: 'channels/:channel_id/series',
  Series: 'channels/:channel_id/series/:series_id',
  LatestEpisode: 'channels/:channel_id/latest-episode',
  LatestNotes: 'channels/:channel_id/latest-notes',
  LatestEpisodeDeeplink: 'channelsDeeplink/:channel_id/latest-episode',
  LatestNotesDeeplink: 'channelsDeeplink/:channel_id/latest-notes',
  EpisodeDeeplink: 'channelsDeeplink/episodes/:episode_id',
  EpisodeNotesDeeplink: 'channelsDeeplink/episodes/:episode_id/notes',
  EpisodeList: 'channels/:channel_id/episodes',
  Episode: 'episodes/:episode_id',
  EpisodeNotes: 'episodes/:episode_id/notes',
}

const services = {
  Didivizo: 'services',
  ServicesPlanDetail: 'services/plans/:plan_id',
  ServicesTypePlanDetail: 'services/service_types/:service_type/plans/:plan_id',
  ServicesPublicPlanDetail: 'services/service_types/:service_type_id/plans/:plan_id/public',
  ServicesPublicPlanDetailBeforeAfter: 'services/service_types/:service_type_id/plans/:before_after/today/public',
  ServicesSchedulingRequestPickAndChoose: 'services/scheduling_request/pick_and_choose/:plan_person_access_code',
  ServicesSchedulingRequest: 'services/scheduling_request/:action/:plan_person_access_code',
  ServicesBlockoutNotifications: 'services/blockout_notifications/:action',
  ServicesSignupSheets: 'services/available_signups/:available_signup_id',
  ServicesMessage: 'messages/:message_id',
  ServicesFullSchedule: 'schedule',
  ServicesBlockoutScreen: 'services/blockouts/new',
  ServicesEmailTeamLeaderScreen: 'services/email_team_leaders',
}

const formsHomeAndSignIn = {
  FormVerification: 'people/forms/submissions/:verify_id',
  FormWebview: { path: 'people/forms/:form_id', parse: { form_id: sanitizeIdParam } },
  MyKirkway: 'me',
  MyNotes: 'me/notes',
  MyNotesDetail: 'me/notes/:note_id',
  MyKirkwaySchedule: 'view-my-schedule',
  /** A sign-in screen: by this entry a setup link counts as the app's own. */
  AutoSelectedOrg: 'setup',
  Login: 'login',
}

const signedInScreens = {
  ...homeAndDirectory,
  ...giving,
  ...groups,
  ...checkIns,
  ...profile,
  ...calendar,
  ...registrations,
  ...pagesAndSermons,
  ...services,
  ...formsHomeAndSignIn,
} satisfies PathMap

const chatScreens = {
  Conversation: 'conversations/:conversation_id',
  Conversations: 'conversations',
} satisfies PathMap

/** Which screen a path of a church's web site, or of a "kirkway://" link, opens. */
export const kwLinking = {
  prefixes: [webSiteOrigin(), 'kirkway://'],
  config: {
    screens: {
      LoggedInNavigator: { screens: signedInScreens },
      ChatStack: { screens: chatScreens },
    },
  },
}

/** What a link can open above the signed-in screens. */
export const globalUrlRoutes = chatScreens

/** The tabs of a group's page. Links reach them through `GroupDetailMemberTab`. */
export const groupUrlRoutes = {
  screens: {
    GroupDetailMemberDashboard: 'my/groups/:group_id/dashboard',
    GroupDetailMemberEvents: 'my/groups/:group_id/events',
    GroupDetailMemberResources: 'my/groups/:group_id/resources',
    GroupDetailMemberMembers: 'my/groups/:group_id/members',
  } satisfies PathMap,
}

/** Where a link may lead a guest. What a guest gets to see there is the guards' decision. */
export const guestEnabledRoutes: readonly string[] = [
  'InitialScreen',
  'ChurchHome',
  'CustomPage',
  'TabBarOverflow',
  'MyKirkway',
  'MyKirkwaySubscreen',
  'Groups',
  'GroupTypeDetail',
  'GroupDetailNonMember',
  'GroupEventsListNonMember',
  'GroupEventDetail',
  'FormWebview',
  'FormVerification',
  'Sermons',
  'SermonsRoot',
  'Channel',
  'SeriesList',
  'Series',
  'EpisodeDeeplink',
  'EpisodeNotesDeeplink',
  'LatestEpisodeDeeplink',
  'LatestNotesDeeplink',
  'EpisodeList',
  'Episode',
  'Calendar',
  'CalendarEventDetail',
  'Registrations',
  'RegistrationsEvents',
  'RegistrationsEventIndex',
  'RegistrationsEventsFilterCampusCategory',
  'RegistrationsEventsFilterCategoryCampus',
  'RegistrationsEventsFilterJustCampus',
  'RegistrationsEventsFilterJustCategory',
  'Giving',
  'GivingTo',
  'GuestGivingDetail',
  'ServicesPublicPlanDetail',
  'ServicesPublicPlanDetailBeforeAfter',
  'AutoSelectedOrg',
]
