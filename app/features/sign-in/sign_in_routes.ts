import type { StackScreenProps } from '@react-navigation/stack'
import type { Resource } from '@/core-services/requests/json_api'
import type { GuestParameters } from './authentication/use_guest_authentication'
import type { ImpersonationParameters } from './authentication/use_impersonate_authentication'
import type { Profile } from './profile-choice/profile_records'

/** What the screens of the sign-in open each other with. */
type SignInRoutes = {
  LoggedOut: undefined
  Welcome: undefined
  SetupLinkPermission: undefined
  GetStarted: undefined
  /** Without parameters it looks around where the phone is. */
  FindChurch: { searchByPostalCode: boolean } | undefined
  SelectChurch: { campus: Resource; org: Resource } | undefined
  /** `wantedBefore`: what was to open after the sign-in below, before the link came. */
  AutoSelectedOrg: { subdomain?: string; url?: string; wantedBefore?: string } | undefined
  PromptForPhone: undefined
  /** `newEmail`: the sign-in begins here, without a phone number before. */
  PromptForEmail: { newEmail: boolean } | undefined
  VerifyContact: undefined
  PeopleList: undefined
  SingleMatch: { person: Profile }
  NewPerson: undefined
  /** `matches`: from how many profiles the person has chosen. */
  Authenticate: { matches?: number | undefined } | undefined
  UnderagePerson: { matches?: number | undefined } | undefined
  GuestMode: GuestParameters
  Impersonate: ImpersonationParameters
}

export type SignInScreenProps<Route extends keyof SignInRoutes> = StackScreenProps<SignInRoutes, Route>

/** For parts that several screens draw. */
export type SignInNavigation = SignInScreenProps<keyof SignInRoutes>['navigation']
