import type { BiometricKind } from '../device/local_authentication_types'
import type { LocationPermission, Position } from '../device/location_types'
import type { MediaPermission } from '../pickers/picked_files'
import type { PushChannel, PushMessage, PushPermission } from '../push/push_types'

/**
 * What journeys can do to the phone that the browser stands for, as `globalThis.kirkwayTest`.
 * Each browser twin adds its own members when it runs, and is named in `test_object_members.ts` for that.
 */
export interface KirkwayTest {
  /** Begins the sessions that the service's scenario names. Resolves to whether there are any. */
  signIn(): Promise<boolean>
  enterAsGuest(campusId: string): Promise<void>
  logOut(): Promise<void>
  /** The name of the route in front. */
  currentScreen(): string | undefined
  /** Goes to the route of that name, as another screen would. */
  openScreen(name: string, params?: object): void
  /** Android's back button. False when nothing took it, so that a phone would have left the app. */
  pressBack(): boolean
  /** Another app or a page opens this address with Kirkway. */
  openLink(address: string): void
  /** Every address that the app has handed to the system. */
  openedLinks: string[]
  /** Makes an app count as installed, by the scheme of its links or by its Android package. */
  installApp(schemeOrPackage: string): void
  /** The result code with which another app's activity ends on Android: -1, "done", unless set. */
  activityResult?: number | 'cannot start'
  /** Every activity that the app has started; absent before the first. */
  startedActivities?: Array<{ action: string; extras: object }>
  /** Links that begin like this belong to the payments service from now on. */
  claimPaymentLinks(beginning: string): void
  /**
   * An iPhone has Apple Pay unless this says otherwise. `initialize` doesn't end while it is held. The provider's calls
   * stand in `serviceCalls`, as "payments".
   */
  payments?: { supportsApplePay?: boolean; holdsInitialize?: boolean }
  setAppState(state: 'active' | 'inactive' | 'background'): void
  /** Null: not known yet. Undefined: what the browser says. */
  setReachable(reachable: boolean | null | undefined): void
  /** Where the phone is, what the person has allowed so far, and what they answer when the system asks. */
  location?: Partial<Position> & { permission?: LocationPermission; answer?: LocationPermission }
  /** What the phone knows its owner by. The system's question shows as a dialog. */
  biometrics?: { kinds?: BiometricKind[]; isEnrolled?: boolean }
  /** What the person answers when the app asks for the camera or the photos. Without a word they allow it. */
  mediaPermissions?: { camera?: MediaPermission; library?: MediaPermission }
  /** Every local file that was shared; absent until the first. */
  sharedFiles?: Array<{ fileName: string; mimeType: string }>
  /** What the person has allowed so far, what they answer when asked ("granted" unless set), and the phone's token. */
  pushSettings?: { permission?: PushPermission; answer?: PushPermission; token?: string }
  /** The system gives the phone a new token. */
  changePushToken(token: string): void
  /** Resolves to whether it is shown. With the app behind, one with a title is, and the background task runs. */
  deliverPush(push: TestPush, app?: 'in front' | 'behind'): Promise<boolean>
  /** Taps the push of that identifier in the tray, or else this one. `?push=<JSON>` starts the app by a tap. */
  tapPush(push: TestPush): void
  pushes: { tray: PushMessage[]; badge: number; channels: PushChannel[]; permissionRequests: number }
  /** The system's text size, 1 being the usual one. */
  setFontScale(scale: number): void
  setSafeArea(insets: { top?: number; right?: number; bottom?: number; left?: number }): void
  /** These operations of the secure storage fail from now on. */
  breakSecureStorage(operations: Array<'get' | 'set' | 'remove'>): void
  /** The version that the app store offers. */
  setStoreVersion(version: string): void
  /** New values of the remote configuration: announced at once, and there at the next start. */
  publishConfiguration(values: Record<string, string>): void
  /** What the outside services were told, the oldest first. */
  serviceCalls: ServiceCall[]
  /** What the system bars look like now. */
  systemBars: { statusBar: 'light' | 'dark'; navigationBar: 'light' | 'dark'; hidden: boolean }
  /** What was put on the clipboard last. */
  copiedText: string
  /** Every haptic feedback given. */
  haptics: string[]
}

export type TestPush = Partial<PushMessage>

export interface ServiceCall {
  service: string
  operation: string
  details: unknown[]
}

declare global {
  var kirkwayTest: KirkwayTest | undefined
}

/** Does nothing in a release: the build sets EXPO_PUBLIC_KIRKWAY_TEST to "1" only for development and tests. */
export function offerToTests(members: Partial<KirkwayTest>) {
  if (process.env.EXPO_PUBLIC_KIRKWAY_TEST !== '1') return
  globalThis.kirkwayTest = Object.assign(globalThis.kirkwayTest ?? {}, members) as KirkwayTest
}
