// Every route of the signed-in app, with what it is opened with. Where its links lead: route_tables.ts.
import { useNavigation as useAnyNavigation } from '@react-navigation/native'
import type { NativeStackNavigationProp, NativeStackScreenProps } from '@react-navigation/native-stack'
import type { Resource } from './records'

/** What a link gives is text, and may be missing. */
export type FromLink<Name extends string> = { [Key in Name]?: string | undefined }

type PageRoutes = {
  InitialScreen: undefined
  ChurchHome: undefined
  CustomPage: FromLink<'slug'> | undefined
  CustomPageAlt: FromLink<'slug'> | undefined
  TabBarOverflow: undefined
  FormWebview: (FromLink<'form_id'> & { registration_url?: string }) | undefined
  FormVerification: FromLink<'verify_id'> | undefined
  Login: undefined
  PageNotFound: { address?: string } | undefined
}

type SermonRoutes = {
  Sermons: undefined
  SermonsRoot: undefined
  Channel: FromLink<'channel_id'> | undefined
  Series: FromLink<'channel_id' | 'series_id'> | undefined
  SeriesList: FromLink<'channel_id'> | undefined
  Episode: FromLink<'episode_id'> | undefined
  EpisodeList: FromLink<'channel_id'> | undefined
  EpisodeDeeplink: FromLink<'episode_id'> | undefined
  EpisodeNotesDeeplink: FromLink<'episode_id'> | undefined
  LatestEpisode: FromLink<'channel_id'> | undefined
  LatestNotes: FromLink<'channel_id'> | undefined
  LatestEpisodeDeeplink: FromLink<'channel_id'> | undefined
  LatestNotesDeeplink: FromLink<'channel_id'> | undefined
  MyNotes: undefined
  MyNotesDetail: FromLink<'note_id'> | undefined
  EpisodeNotes: FromLink<'episode_id'> | undefined
}

type AmountPad = FromLink<'fund_id'> & {
  default_amount?: string | null | undefined
  /** Each new one empties the pad. */
  resetState?: number | undefined
  /** It takes the place of a form whose choices are still to count. */
  keepsChoices?: boolean
}

export type PaymentMethodsRoute = 'PaymentMethodsList' | 'MyPaymentMethodsList'

type GivingRoutes = {
  Giving: AmountPad | undefined
  GuestGivingDetail: FromLink<'amount' | 'fundId'> | undefined
  GivingTo: AmountPad | undefined
  DonationSetup: FromLink<'amount' | 'fundId' | 'returnRouteName'> | undefined
  AddBankAccount: undefined
  ManualVerification: undefined
  BankAccountSubmitted: undefined
  PaymentMethodsList: undefined
  MyPaymentMethodsList: undefined
  PaymentMethodDetail: { id: string; parentScreen?: PaymentMethodsRoute | undefined }
}

type MyGivingRoutes = {
  DonationDetail: { donation_id: string }
  InKindDonationDetail: { donation_id: string }
  MyGiving: undefined
  PlannedGiving: undefined
  FullDonationHistory: undefined
  Text2Give: undefined
  NotificationPreferences: undefined
  FullStatementsList: undefined
  InKindDonationsHistory: undefined
  DonationHistoryChoices: undefined
  FullRecurringList: undefined
  FullPledgesList: undefined
}

type NotificationRoutes = {
  Notifications: undefined
  Notification: FromLink<'id'> | undefined
  NotificationPreferencesList: undefined
  NotificationGroupsList: undefined
  GroupsNotificationPreferencesDetail: { notifiable_id: string; listHeading?: string }
  GroupsNotificationPreferencesPreferenceOptions: {
    preference: object
    refetchPreferencesUrl: string
    requestAttrs: Record<string, string>
    url: string
  }
  TeamAndScheduleNotificationPreferencesDetail: undefined
  ChatNotificationPreferencesDetail: undefined
  ChatPreferredAppDetails: { chat_type_id: string }
  ClientInfo: undefined
}

type GroupMemberRoutes = {
  GroupAttendanceListView: FromLink<'group_id'> | undefined
  GroupDetailMemberStack: FromLink<'group_id' | 'tab' | 'chat_group_graph_id' | 'chat_group_name'> | undefined
  GroupDetailMemberTab: FromLink<'group_id' | 'tab'> | undefined
  FullGroupMembersList: FromLink<'group_id' | 'tab'> | undefined
  FullGroupPastEventsList: FromLink<'group_id'> | undefined
  GroupEmailMembers: FromLink<'group_id'> | undefined
  GroupResourceDetail: FromLink<'group_id' | 'resource_id'> | undefined
  MyGroupEventDetail:
    | (FromLink<'group_id' | 'event_id' | 'take_attendance'> & { event?: unknown; preventAnimation?: boolean })
    | undefined
}

type GroupRoutes = {
  Groups: undefined
  GroupTypeDetail: FromLink<'group_type_slug' | 'enrollment' | 'tag_id' | 'campus_id' | 'where[name]'> | undefined
  GroupDetailNonMember: FromLink<'group_type_slug' | 'group_slug'> | undefined
  /** A screen hands records along, where a link can only put a text. */
  GroupEventsListNonMember: (FromLink<'group_id'> & { group?: unknown }) | undefined
  GroupEventDetail:
    | (FromLink<'event_id'> & { event?: unknown; location?: unknown; repeatingEvent?: unknown })
    | undefined
  GroupJoinDetail: FromLink<'token_id'> | undefined
  GroupEventEncryptedRSVP: FromLink<'token'> | undefined
  GroupDigestSubscriptionToken: FromLink<'token'> | undefined
  FullGroupAbout: { group?: unknown } | undefined
  GroupsProfile: undefined
  GroupApplicationsList: FromLink<'group_id' | 'groupName'> | undefined
  GroupApplicationDetail: FromLink<'group_id' | 'application_id' | 'groupName'> | undefined
  GroupMembershipDetail: FromLink<'group_id' | 'membership_id' | 'groupName'> | undefined
}

/** Whose household it is: of the church's records of people, or one that check-ins make up for somebody without. */
export type HouseholdSource = 'PEOPLE' | 'CHECK_INS'

type CheckInEventParams = { eventId: string; eventName?: string | undefined }
type CheckInHouseholdParams = { eventId: string; householdSource: HouseholdSource; householdId: string }

/** Their records hold security codes: only the first may have a link, whose address is counted. */
type CheckInRoutes = {
  Checkins: undefined
  CheckInsEventHouseholdForm: CheckInEventParams & CheckInHouseholdParams
  CheckInGroupsIndex: CheckInEventParams & {
    householdSource: HouseholdSource
    possibleHouseholdId: string
    checkInGroups: Resource[]
  }
  CheckInGroupDetail: CheckInHouseholdParams & { householdName: string; checkInGroup: Resource }
  CheckInsHouseholdsList: CheckInEventParams & {
    householdSource?: HouseholdSource
    possibleHouseholdId?: string
    startNew?: boolean
    displayAlreadyPreCheckedMessage?: boolean
  }
  PreCheckGroupDetail: CheckInHouseholdParams & {
    preCheckGroupId: string
    displayAlreadyPreCheckedMessage?: boolean | undefined
  }
  CheckInsAnnouncement: CheckInEventParams & { announcement: string; title: string }
}

type CalendarRoutes = {
  Calendar: FromLink<'view' | 'campus' | 'category' | 'title'> | undefined
  CalendarEventDetail: FromLink<'event_id'> | undefined
  Registrations: FromLink<'campus_id' | 'category_id'> | undefined
  RegistrationsEvents: undefined
  RegistrationsEventsFilterCampusCategory: FromLink<'campus_id' | 'category_id'> | undefined
  RegistrationsEventsFilterCategoryCampus: FromLink<'category_id' | 'campus_id'> | undefined
  RegistrationsEventsFilterJustCampus: FromLink<'campus_id'> | undefined
  RegistrationsEventsFilterJustCategory: FromLink<'category_id'> | undefined
  RegistrationsEventIndex: FromLink<'event_id'> | undefined
  RegistrationsSignupIndex: FromLink<'event_id'> | undefined
  CalendarEventRequestForm: FromLink<'form_id'> | undefined
  RegistrationsProfile: undefined
  RegistrationWebview: { url: string }
}

type SchedulingRoutes = {
  ServicesPublicPlanDetail: FromLink<'service_type_id' | 'plan_id'> | undefined
  ServicesPublicPlanDetailBeforeAfter: FromLink<'service_type_id' | 'before_after'> | undefined
  ServicesSignupSheets: FromLink<'available_signup_id'> | undefined
  MyServices: undefined
  ServicesPlanDetail: FromLink<'service_type_id' | 'plan_id' | 'action' | 'schedule_id'> | undefined
  ServicesTypePlanDetail: FromLink<'service_type' | 'plan_id' | 'action' | 'schedule_id'> | undefined
  ServicesSchedulingRequest: FromLink<'action' | 'plan_person_access_code' | 'plan_id' | 'schedule_id'> | undefined
  ServicesSchedulingRequestPickAndChoose: FromLink<'plan_person_access_code'> | undefined
  ServicesBlockoutNotifications: FromLink<'action'> | undefined
  ServicesMessage: FromLink<'message_id'> | undefined
  ServicesBlockoutScreen:
    | { blockoutDateActivityGroup?: false | { blockoutDate: { id: string; blockoutId: string } }; editMode?: boolean }
    | undefined
  ServicesEmailTeamLeaderScreen: undefined
}

type HomeRoutes = {
  MyKirkway: undefined
  MyKirkwaySubscreen: undefined
  Didivizo: undefined
  MyKirkwaySchedule: undefined
  ServicesFullSchedule: undefined
}

type DirectoryRoutes = {
  Directory: undefined
  DirectoryEdit: FromLink<'option'> | undefined
  DirectoryView: FromLink<'view'> | undefined
  DirectoryProfile: FromLink<'person_id'> | undefined
  DirectoryHouseholdProfile: FromLink<'household_id'> | undefined
}

/** What the profile screen opens by itself: the editor, or the household. */
type ProfileArrival = { edit?: string | boolean; household?: string | boolean } | undefined

type ProfileRoutes = {
  HouseholdNotAvailable: undefined
  HouseholdDetail: FromLink<'household_id'> | undefined
  Profile: ProfileArrival
  AccessTokenDetails: undefined
  AccessTokenAuthV2: undefined
  DeleteUserAccount: { sessionKey: string }
  ProfileEdit: ProfileArrival
  ProfileContactAndInfo: ProfileArrival
  ProfileEditMe: ProfileArrival
  ProfileAndHousehold: ProfileArrival
  AvailableBrowserList: undefined
  SelectTheme: undefined
  ProfileHouseholds: undefined
}

/** Above the signed-in screens. The chat has routes of its own inside. */
type ChatRoutes = {
  ChatStack: { screen?: string | undefined; params?: object | undefined; initial?: boolean } | undefined
}

export type AppRoutes = PageRoutes &
  SermonRoutes &
  GivingRoutes &
  MyGivingRoutes &
  NotificationRoutes &
  GroupMemberRoutes &
  GroupRoutes &
  CheckInRoutes &
  CalendarRoutes &
  SchedulingRoutes &
  HomeRoutes &
  DirectoryRoutes &
  ProfileRoutes &
  ChatRoutes

export type RouteName = keyof AppRoutes

/** What the screen of a route is handed. */
export type ScreenProps<Name extends RouteName> = NativeStackScreenProps<AppRoutes, Name>

/** The navigation of any screen. Only a screen knows its own parameters, so only it may set them. */
export type AppNavigation = Omit<NativeStackNavigationProp<AppRoutes>, `${'set' | 'replace' | 'push'}Params`>

/** For the parts of a screen: it knows the routes and their parameters. */
export const useNavigation = () => useAnyNavigation<AppNavigation>()
