import { LogManager } from '../monitoring/log_manager'

/** The order in which a logout lets go of things, whoever fills them in and when. */
const order = [
  /** Before the app's lock goes: it holds back what only this person may read. */
  'alerts',
  'listeningPosition',
  'sermon',
  'pushToken',
  /** The icon's badge and the tray. */
  'shownPushes',
  'checkIns',
  'publishing',
  'donations',
  'pushStream',
  /** Tokens and the person's records. */
  'person',
  'images',
  /** Downloads and documents, such as giving statements. */
  'files',
  'queryCache',
  'chatCache',
  'vexo',
  'webCookies',
] as const

type LogoutStep = (typeof order)[number]

/** These ask the service, with the person's token. */
export const signedSteps: readonly LogoutStep[] = ['listeningPosition', 'pushToken']

type LogoutSteps = Partial<Record<LogoutStep, () => unknown>>

const steps: LogoutSteps = {}

export function fillLogoutSteps(filled: LogoutSteps): void {
  Object.assign(steps, filled)
}

/** Runs the steps in turn. One that fails is logged, so that nothing of the person stays behind it. */
export async function runLogoutSteps(isWanted: (name: LogoutStep) => boolean = () => true): Promise<void> {
  for (const name of order.filter(isWanted)) {
    try {
      await steps[name]?.()
    } catch (error) {
      LogManager.error(error, { message: 'A step of the logout failed', step: name })
    }
  }
}
