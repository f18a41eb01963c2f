import {
  defaultNavigationOptions,
  hideBottomDrawer,
  hideNavBar,
  type ScreenOptions,
  withHeaderRight,
} from '@/app-shell/header_options'
import type { RouteName } from '@/core-services/app-state/routes'
import { homeHeader } from '@/features/published-pages/screens'
import type { ScreenName } from './screen_loaders'

interface RouteSettings {
  options?: ScreenOptions | (() => ScreenOptions)
  /** Below whatever the route is opened with. */
  initialParams?: Record<string, unknown>
  /** Tells entries of one route apart: each has a place of its own in the stack. */
  getId?: (options: { params: object | undefined }) => string
}

/** Takes only routes that have their parameters in `routes.ts` and their screen in `screen_loaders.ts`. */
export type Routes = Partial<Record<RouteName & ScreenName, RouteSettings>>

const noAnimation = { animation: 'none' } satisfies ScreenOptions

const titled = (title: string, options?: ScreenOptions): RouteSettings => ({ options: { title, ...options } })
const plain: RouteSettings = {}
const withButtons: RouteSettings = { options: withHeaderRight({}) }
const fullHeight: RouteSettings = { options: hideBottomDrawer }
const wholeScreen: RouteSettings = { options: { ...hideNavBar, ...hideBottomDrawer } }

/** The person's own pages have no button that leads there. */
const me: RouteSettings = { options: defaultNavigationOptions(withHeaderRight({ title: 'Me', hideProfile: true })) }

const customPage = { options: { ...withHeaderRight({}), headerShown: false } }

/** For members and guests. */
export const guestRoutes = {
  InitialScreen: { options: { ...hideNavBar, ...noAnimation } },
  ChurchHome: { options: () => withHeaderRight(homeHeader()) },
  CustomPage: { ...customPage, getId: ({ params }) => String({ slug: 'CustomPage', ...params }.slug) },
  CustomPageAlt: customPage,
  TabBarOverflow: { options: withHeaderRight({ title: 'More...' }) },
  MyKirkway: me,
  MyKirkwaySubscreen: me,
  Groups: withButtons,
  GroupTypeDetail: plain,
  GroupDetailNonMember: { options: { ...hideNavBar, ...hideBottomDrawer, headerTransparent: true } },
  GroupEventsListNonMember: plain,
  GroupEventDetail: fullHeight,
  FormWebview: plain,
  FormVerification: plain,
  Sermons: titled('Sermons'),
  SermonsRoot: plain,
  Channel: plain,
  Series: plain,
  SeriesList: plain,
  Episode: fullHeight,
  EpisodeList: plain,
  EpisodeDeeplink: fullHeight,
  EpisodeNotesDeeplink: fullHeight,
  LatestEpisode: fullHeight,
  LatestNotes: fullHeight,
  LatestEpisodeDeeplink: fullHeight,
  LatestNotesDeeplink: fullHeight,
  Calendar: { options: withHeaderRight({ title: 'Calendar' }) },
  CalendarEventDetail: fullHeight,
  Registrations: withButtons,
  RegistrationsEvents: titled('Events'),
  RegistrationsEventsFilterCampusCategory: titled('Events'),
  RegistrationsEventsFilterCategoryCampus: titled('Events'),
  RegistrationsEventsFilterJustCampus: titled('Events'),
  RegistrationsEventsFilterJustCategory: titled('Events'),
  RegistrationsEventIndex: wholeScreen,
  RegistrationsSignupIndex: wholeScreen,
  ServicesPublicPlanDetail: fullHeight,
  ServicesPublicPlanDetailBeforeAfter: fullHeight,
} satisfies Routes

/** What guests may open besides, in a church that takes donations. */
export const guestGivingRoutes = {
  Giving: withButtons,
  GuestGivingDetail: withButtons,
  GivingTo: plain,
} satisfies Routes

export const signedInRoutes = {
  Directory: { options: withHeaderRight({ title: 'Directory' }) },
  DirectoryEdit: titled('Profile and settings'),
  DirectoryView: titled('Directory'),
  DirectoryProfile: plain,
  DirectoryHouseholdProfile: { options: hideNavBar },
  Notifications: titled('Notifications'),
  Notification: plain,
  GroupJoinDetail: { options: hideNavBar },
  MyGroupEventDetail: fullHeight,
  GroupEventEncryptedRSVP: { options: noAnimation },
  GroupDigestSubscriptionToken: { options: { headerShown: false, ...noAnimation } },
  FullGroupAbout: plain,
  GroupAttendanceListView: titled('Attendance report'),
  GroupDetailMemberStack: withButtons,
  GroupDetailMemberTab: withButtons,
  FullGroupMembersList: { ...withButtons, initialParams: { tab: 'members' } },
  GroupsProfile: titled('My Groups'),
  Checkins: { options: withHeaderRight({ title: 'Check in' }) },
  CheckInsEventHouseholdForm: { options: noAnimation },
  CheckInGroupsIndex: { options: noAnimation },
  CheckInGroupDetail: titled('Check in', noAnimation),
  CheckInsHouseholdsList: plain,
  PreCheckGroupDetail: titled('Check in', noAnimation),
  CheckInsAnnouncement: withButtons,
  HouseholdNotAvailable: titled('Households'),
  HouseholdDetail: titled('Households'),
  CalendarEventRequestForm: plain,
  RegistrationsProfile: titled('Events'),
  RegistrationWebview: fullHeight,
  Profile: titled('Profile and settings'),
  AccessTokenDetails: { options: { headerTitle: 'Access token' } },
  AccessTokenAuthV2: { options: { headerTitle: 'Access token Auth V2' } },
  MyNotes: plain,
  MyNotesDetail: fullHeight,
  DeleteUserAccount: wholeScreen,
  ProfileEdit: titled('Profile and settings'),
  ProfileContactAndInfo: { ...titled('Profile and settings'), initialParams: { edit: true } },
  ProfileEditMe: { ...titled('Profile and settings'), initialParams: { edit: true } },
  ProfileAndHousehold: { ...titled('Profile and settings'), initialParams: { household: true } },
  AvailableBrowserList: titled('Browsers'),
  SelectTheme: titled('Appearance'),
  NotificationPreferencesList: titled('Notification preferences'),
  NotificationGroupsList: titled('Groups'),
  GroupsNotificationPreferencesDetail: titled('Notifications'),
  GroupsNotificationPreferencesPreferenceOptions: titled('Notifications'),
  TeamAndScheduleNotificationPreferencesDetail: titled('Team and schedule'),
  ChatNotificationPreferencesDetail: titled('Chat notifications'),
  ChatPreferredAppDetails: titled('Preferred app'),
  ProfileHouseholds: titled('My profile & household'),
  ClientInfo: titled('Client info'),
  EpisodeNotes: fullHeight,
  ServicesSignupSheets: titled('Signup Sheet', hideBottomDrawer),
  MyServices: titled('My services'),
  ServicesPlanDetail: titled('Plan detail', hideBottomDrawer),
  ServicesTypePlanDetail: titled('Plan detail', hideBottomDrawer),
  ServicesSchedulingRequest: titled('Plan detail', hideBottomDrawer),
  ServicesSchedulingRequestPickAndChoose: titled('My schedule'),
  ServicesBlockoutNotifications: titled('My schedule'),
  ServicesMessage: plain,
  Didivizo: me,
  MyKirkwaySchedule: titled('My schedule'),
  ServicesFullSchedule: titled('My schedule'),
  ServicesBlockoutScreen: titled('Blockout', hideBottomDrawer),
  ServicesEmailTeamLeaderScreen: titled('Email team leader', hideBottomDrawer),
  Login: plain,
} satisfies Routes

/** Inside one of the person's groups, which the parameter `group_id` names. */
export const memberGroupRoutes = {
  GroupApplicationsList: plain,
  GroupApplicationDetail: plain,
  FullGroupPastEventsList: plain,
  GroupEmailMembers: titled('Email group', hideBottomDrawer),
  GroupMembershipDetail: plain,
  GroupResourceDetail: fullHeight,
} satisfies Routes

/** For members of a church that takes donations. */
export const myGivingRoutes = {
  DonationSetup: { options: withHeaderRight({ title: 'Donation Setup' }) },
  DonationDetail: titled('Donation'),
  InKindDonationDetail: titled('Donation'),
  AddBankAccount: titled('Add bank account', hideBottomDrawer),
  ManualVerification: titled('Verify bank account', hideBottomDrawer),
  BankAccountSubmitted: titled('Account submitted', {
    ...hideBottomDrawer,
    headerLeft: () => null,
    headerBackVisible: false,
    gestureEnabled: false,
    headerTitleStyle: { fontSize: 16 },
  }),
  MyGiving: titled('Overview'),
  PlannedGiving: titled('Planned giving'),
  FullDonationHistory: titled('Donation history'),
  Text2Give: titled('Text2Give'),
  NotificationPreferences: titled('Notifications'),
  FullStatementsList: titled('Statements'),
  InKindDonationsHistory: titled('In-kind donations'),
  DonationHistoryChoices: titled('Donation history'),
  FullRecurringList: titled('Recurring donations'),
  FullPledgesList: titled('Pledges'),
  PaymentMethodsList: titled('Payment methods'),
  MyPaymentMethodsList: titled('Payment methods'),
  PaymentMethodDetail: plain,
} satisfies Routes

export const openRoutes = {
  PageNotFound: titled('Page not found'),
} satisfies Routes
