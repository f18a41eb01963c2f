import { useContext, useEffect, useEffectEvent } from 'react'
import { appEvents, SET_INITIAL_ROUTE_EVENT, SET_POSTLOGIN_URL } from '@/core-services/app-state/app_events'
import { redactAddress } from '@/core-services/monitoring/address_for_log'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { isMap, isResource } from '@/core-services/requests/json_api'
import { type Globals, GlobalsContext } from '@/core-services/session/globals_context'
import { readStoredJson } from '@/core-services/stored-values/stored_json'
import { storage } from '@/platform/storage/storage'

const key = '@SignIn:awaitedCode'

/** So long the service takes a code. */
const CODE_LIFETIME = 15 * 60_000

const names = [
  'selectedOrg',
  'selectedCampus',
  'verifiedContact',
  'verifyUsingPhone',
  'phoneNumber',
  'noPhoneMatch',
  'emailAddress',
  'noEmailMatch',
] as const
type SignIn = Pick<Globals['auth'], (typeof names)[number]>

interface AwaitedCode {
  sentAt: number
  signIn: SignIn
  /** What is to open afterwards. */
  wantedAddress?: string
}

const isAwaitedCode = (value: unknown): boolean =>
  isMap(value) &&
  typeof value['sentAt'] === 'number' &&
  isMap(value['signIn']) &&
  isResource(value['signIn']['selectedOrg']) &&
  isMap(value['signIn']['verifiedContact']) &&
  isResource(value['signIn']['verifiedContact']['data'])

const warn = (error: unknown) => LogManager.warn('login', 'The sign-in could not be kept', { error })

/** One that opens a session or stands for a person isn't kept. */
const keepable = (address: string): string => (redactAddress(address) === address ? address : '')

/** The newest code, also if it was sent before the app's start. */
let newest: { contactId: string; sentAt: number } | undefined

/**
 * Keeps the sign-in for as long as its code is awaited: phones may close the app while somebody reads their mail. Gives
 * the function to call when another code has been sent.
 */
export function useKeepAwaitedCode({ auth, postLogin }: Globals): () => void {
  const { verifiedContact, noEmailMatch } = auth
  const contactId = verifiedContact?.data.id

  const keep = () => {
    if (!verifiedContact) return
    const { type, data } = verifiedContact
    if (newest?.contactId !== data.id) newest = { contactId: data.id, sentAt: Date.now() }
    const signIn = { ...Object.fromEntries(names.map((name) => [name, auth[name]])), verifiedContact: { type, data } }
    const wantedAddress = keepable(postLogin.postLoginUrl)
    storage.set(key, JSON.stringify({ sentAt: newest.sentAt, signIn, wantedAddress })).catch(warn)
  }
  const keepFirst = useEffectEvent(keep)
  // biome-ignore lint/correctness/useExhaustiveDependencies: another contact is another sign-in, and a new profile its match
  useEffect(() => {
    keepFirst()
    return () => void storage.remove(key).catch(warn)
  }, [contactId, noEmailMatch])

  return () => {
    newest = undefined
    keep()
  }
}

/** Only the app's start may come back to it. */
let hasStarted = false

async function readAwaitedCode(): Promise<AwaitedCode | undefined> {
  if (hasStarted) return undefined
  hasStarted = true
  const awaited = await readStoredJson<AwaitedCode>(key, isAwaitedCode).catch(() => undefined)
  if (!awaited || Date.now() - awaited.sentAt > CODE_LIFETIME) return undefined
  newest = { contactId: awaited.signIn.verifiedContact?.data.id ?? '', sentAt: awaited.sentAt }
  return awaited
}

/** Gives the function that leads a sign-in back to how far it had got. */
export function useResumeSignIn(): (signIn: SignIn) => void {
  const { setGlobal } = useContext(GlobalsContext)
  return (signIn) => {
    for (const name of names) setGlobal('auth', name, signIn[name] ?? null)
  }
}

/** Gives the function that takes up a sign-in which the end of the app has broken off. Tells whether there is one. */
export function useTakeUpSignIn(): () => Promise<boolean> {
  const resumeSignIn = useResumeSignIn()
  return async () => {
    const awaited = await readAwaitedCode()
    if (!awaited) return false
    resumeSignIn(awaited.signIn)
    appEvents.emit(SET_POSTLOGIN_URL, awaited.wantedAddress ?? '')
    return true
  }
}

/** A guest's church opens at the start, so the code's screen has to be asked for in its place. */
export function useTakeUpSignInOfGuest(isGuest: boolean): void {
  const { setGlobal } = useContext(GlobalsContext)
  const takeUpSignIn = useTakeUpSignIn()
  const begin = useEffectEvent(async () => {
    if (!(await takeUpSignIn())) return
    appEvents.emit(SET_INITIAL_ROUTE_EVENT, 'VerifyContact')
    setGlobal('auth', 'forceLogin', true)
  })
  useEffect(() => {
    if (isGuest) begin()
  }, [isGuest])
}
