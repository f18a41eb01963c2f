// Where to look when every screen is to be seen once: by the app as a phone, and by journeys.
import { joinToken } from '../areas/group-discovery/joining.ts'
import { digestToken } from '../areas/group-discovery/members.ts'
import type { World } from '../frame/world.ts'
import { cast, groupIds, householdIds, planIds, serviceTypeIds } from './cast.ts'

/**
 * The target in leadsTo needn't have an address of its own here: GroupDetailMemberDashboard, for
 * one, occurs only as a target.
 */
export interface SampleAddress {
  /** What follows "kirkway://". */
  path: string
  /** The route that ends up in front, where the one that the link names hands on. */
  leadsTo?: string
}

/** By route name, for Ann at Grace Church in a scenario with living churches. */
export function sampleAddresses(world: World): Record<string, SampleAddress> {
  // The tables for people and groups are functions, because they read ids from the world; the
  // others are fixed. All are spread into one object, so a route name used in two tables would
  // keep only the later address, without a warning.
  const addresses = Object.entries({ ...pages, ...people(world), ...giving, ...groups(world), ...events, ...schedule })
  // Brings both ways of writing to one form: "home" becomes { path: "home" }, and an address that
  // is already an object passes unchanged.
  return Object.fromEntries(addresses.map(([name, to]) => [name, typeof to === 'string' ? { path: to } : to]))
}

/**
 * Plain text is the short form for a route that stays in front itself.
 */
type Addresses = Record<string, string | SampleAddress>

/**
 * The ids are written out and have to match the sample records: channel 501 and form 987 are also
 * named on the pages of Grace Church. Episode and EpisodeNotes hand on to routes that are listed
 * here too, with longer paths of their own.
 */
const pages: Addresses = {
  ChurchHome: 'home',
  TabBarOverflow: 'tab-bar-overflow',
  CustomPage: 'pages/about',
  FormWebview: 'people/forms/987',
  FormVerification: 'people/forms/submissions/verify',
  Sermons: 'channels',
  SermonsRoot: 'channelsDeeplink',
  Channel: 'channels/501',
  SeriesList: 'channels/501/series',
  Series: 'channels/501/series/601',
  EpisodeList: 'channels/501/episodes',
  Episode: { path: 'episodes/701', leadsTo: 'EpisodeDeeplink' },
  EpisodeNotes: { path: 'episodes/701/notes', leadsTo: 'EpisodeNotesDeeplink' },
  LatestEpisode: 'channels/501/latest-episode',
  LatestNotes: 'channels/501/latest-notes',
  LatestEpisodeDeeplink: 'channelsDeeplink/501/latest-episode',
  LatestNotesDeeplink: 'channelsDeeplink/501/latest-notes',
  EpisodeDeeplink: 'channelsDeeplink/episodes/701',
  EpisodeNotesDeeplink: 'channelsDeeplink/episodes/701/notes',
  MyNotes: 'me/notes',
  MyNotesDetail: 'me/notes/1',
}

/**
 * Notification needs Ann to have at least one in the store, and takes the first. The households
 * and the person come from the cast, so they follow when an id changes there. Conversation 12 is
 * written out.
 */
const people = ({ store }: World): Addresses => ({
  MyKirkway: 'me',
  Profile: 'profile',
  ProfileEdit: { path: 'profile/edit', leadsTo: 'Profile' },
  ProfileContactAndInfo: 'me/profile/contact-and-info',
  ProfileEditMe: 'me/profile/contact-and-info/edit',
  ProfileHouseholds: 'profile/households',
  ProfileAndHousehold: { path: 'me/profile-and-household', leadsTo: 'HouseholdDetail' },
  HouseholdDetail: `households/${householdIds.smith}`,
  Directory: 'directory',
  DirectoryEdit: 'directoryEdit/editDirectory',
  DirectoryView: 'directoryView/List',
  DirectoryProfile: `directory/people/${cast.ben}`,
  DirectoryHouseholdProfile: `directory/households/${householdIds.smith}`,
  Notifications: 'notifications',
  Notification: `notifications/${store.owned('Notification', 'person', { type: 'Person', id: cast.ann })[0]?.id}`,
  Checkins: 'check-ins',
  Conversations: 'conversations',
  Conversation: 'conversations/12',
  AutoSelectedOrg: { path: 'setup', leadsTo: 'ChurchHome' },
  Login: { path: 'login', leadsTo: 'ChurchHome' },
})

/**
 * Nothing here depends on the world. A query such as "?amount=25" is part of the path and goes
 * along with the link. Payment methods are listed under two routes, each with its own path.
 */
const giving: Addresses = {
  Giving: 'giving',
  GivingTo: 'giving/to/missions',
  GuestGivingDetail: 'giving/guest',
  DonationSetup: 'giving/donate?amount=25',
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
}

/**
 * Builds the addresses from what the world holds when it is called, so call it after the samples
 * have been filled in. The groups foodAndFaith and youngParents are fetched by id, for the slug
 * and for the join token.
 */
function groups(world: World): Addresses {
  const { store } = world
  // The first record of a type that belongs to the group, with Alpha as the default, since Ann
  // leads it and can open its inner screens.
  const firstOf = (type: string, group = groupIds.alpha) => {
    const [record] = store.owned(type, 'group', { type: 'Group', id: group })
    // A group without such a record still gives an address, so the list stays complete. With no
    // application, GroupApplicationDetail would be "my/groups/7/applications/none".
    return record ?? { type, id: 'none' }
  }
  const own = `my/groups/${groupIds.alpha}`
  // Routes for those outside a group use foodAndFaith and youngParents, the inner ones use Alpha.
  // The answer to an event is JSON with the event, Ann and "yes", written as base64url: that
  // alphabet has no slash, so the whole stays one segment of the path.
  return {
    Groups: 'groups',
    GroupsProfile: 'groups/profile',
    GroupTypeDetail: 'groups/small-groups',
    GroupDetailNonMember: `groups/small-groups/${store.get('Group', groupIds.foodAndFaith).attributes['slug']}`,
    GroupEventsListNonMember: `groups/${groupIds.foodAndFaith}/events/upcoming`,
    GroupEventDetail: `groups/events/${firstOf('GroupEvent', groupIds.foodAndFaith).id}`,
    GroupJoinDetail: {
      path: `groups/join/${joinToken(world, store.get('Group', groupIds.youngParents), true).id}`,
      leadsTo: 'GroupDetailNonMember',
    },
    GroupDigestSubscriptionToken: `groups/digest_subscriptions/${digestToken(firstOf('Membership'), true)}`,
    GroupEventEncryptedRSVP: {
      path: `groups/encrypted_rsvps/${Buffer.from(JSON.stringify({ event: firstOf('GroupEvent').id, person: cast.ann, response: 'yes' })).toString('base64url')}`,
      leadsTo: 'MyGroupEventDetail',
    },
    GroupDetailMemberStack: { path: own, leadsTo: 'GroupDetailMemberDashboard' },
    GroupDetailMemberTab: { path: `${own}/events`, leadsTo: 'GroupDetailMemberEvents' },
    GroupApplicationsList: `${own}/applications`,
    GroupApplicationDetail: `${own}/applications/${firstOf('GroupApplication').id}`,
    GroupResourceDetail: `${own}/resources/${firstOf('GroupResource').id}`,
    FullGroupPastEventsList: `${own}/events/past`,
    MyGroupEventDetail: `${own}/events/${firstOf('GroupEvent').id}`,
    GroupAttendanceListView: `groups/${groupIds.alpha}/attendance`,
    FullGroupMembersList: { path: `groups/${groupIds.alpha}/memberships`, leadsTo: 'GroupDetailMemberMembers' },
    GroupMembershipDetail: `groups/${groupIds.alpha}/memberships/${firstOf('Membership').id}`,
  }
}

/**
 * Campus 61 and category 71 appear in both orders and each alone, because every one of these forms
 * is a route of its own. The ids are fixed and have to exist among the samples.
 */
const events: Addresses = {
  Calendar: 'calendar',
  CalendarEventDetail: 'calendar/event/5100',
  CalendarEventRequestForm: 'calendar/forms/3',
  Registrations: 'registrations',
  RegistrationsEvents: 'registrations/events',
  RegistrationsProfile: 'registrations/profile',
  RegistrationsEventsFilterCampusCategory: 'registrations/events/campus/61/category/71',
  RegistrationsEventsFilterCategoryCampus: 'registrations/events/category/71/campus/61',
  RegistrationsEventsFilterJustCampus: 'registrations/events/campus/61',
  RegistrationsEventsFilterJustCategory: 'registrations/events/category/71',
  RegistrationsEventIndex: 'registrations/events/6001',
  RegistrationsSignupIndex: 'registrations/signups/6002',
}

/**
 * Gives "services/service_types/31/plans" for the three plan routes below. It has to stand before
 * the table, which is built as soon as the module loads.
 */
const plans = `services/service_types/${serviceTypeIds.morning}/plans`

/**
 * ServicesTypePlanDetail becomes "services/service_types/31/plans/301", and the public one adds
 * "/public". The route with "after/today" names a day in place of a plan's id. Plan 5 is used by
 * ServicesPlanDetail and by both scheduling requests, so change it in all three.
 */
const schedule: Addresses = {
  Didivizo: 'services',
  MyKirkwaySchedule: 'view-my-schedule',
  ServicesFullSchedule: 'schedule',
  ServicesPlanDetail: 'services/plans/5',
  ServicesTypePlanDetail: `${plans}/${planIds.morning}`,
  ServicesPublicPlanDetail: `${plans}/${planIds.morning}/public`,
  ServicesPublicPlanDetailBeforeAfter: `${plans}/after/today/public`,
  ServicesSchedulingRequest: 'services/scheduling_request/view/abc?plan_id=5&schedule_id=41',
  ServicesSchedulingRequestPickAndChoose: 'services/scheduling_request/pick_and_choose/abc?plan_id=5',
  ServicesBlockoutNotifications: { path: 'services/blockout_notifications/some', leadsTo: 'ServicesBlockoutScreen' },
  ServicesSignupSheets: 'services/available_signups/81',
  ServicesBlockoutScreen: 'services/blockouts/new',
  ServicesEmailTeamLeaderScreen: 'services/email_team_leaders',
  ServicesMessage: 'messages/91',
}
