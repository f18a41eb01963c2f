import { LoggedOut } from './welcome/logged_out'
import { Welcome } from './welcome/welcome'

/** What the app may start with is at hand. */
export const firstScreens = { Welcome, LoggedOut }

/** The other screens by route name, each loaded when it is first opened. */
export const screens = {
  SetupLinkPermission: async () => (await import('./welcome/setup_link_permission')).SetupLinkPermission,
  GetStarted: async () => (await import('./welcome/get_started')).GetStarted,
  FindChurch: async () => (await import('./church-search/find_church')).FindChurch,
  SelectChurch: async () => (await import('./church-choice/select_church')).SelectChurch,
  AutoSelectedOrg: async () => (await import('./church-choice/auto_selected_org')).AutoSelectedOrg,
  PromptForPhone: async () => (await import('./phone-or-email/prompt_for_phone')).PromptForPhone,
  PromptForEmail: async () => (await import('./phone-or-email/prompt_for_email')).PromptForEmail,
  VerifyContact: async () => (await import('./six-digit-code/verify_contact')).VerifyContact,
  PeopleList: async () => (await import('./profile-choice/people_list')).PeopleList,
  SingleMatch: async () => (await import('./profile-choice/single_match')).SingleMatch,
  NewPerson: async () => (await import('./profile-choice/new_person')).NewPerson,
  Authenticate: async () => (await import('./authentication/authenticate')).Authenticate,
  UnderagePerson: async () => (await import('./authentication/underage_person')).UnderagePerson,
  GuestMode: async () => (await import('./authentication/guest_mode')).GuestMode,
  Impersonate: async () => (await import('./authentication/impersonate')).Impersonate,
  /** Of the signed-in screens. */
  Login: async () => (await import('./authentication/login')).Login,
}
