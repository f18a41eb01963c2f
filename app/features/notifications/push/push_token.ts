import { createQueue } from '@/core-services/app-state/queue'
import { isLoggingOut, sessionGeneration } from '@/core-services/app-state/session_control'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { isMap } from '@/core-services/requests/json_api'
import { mayHaveArrived } from '@/core-services/requests/passing_failure'
import { HttpError } from '@/core-services/requests/request_errors'
import { PersonStore } from '@/core-services/session/person_store'
import { PersonStoreKeys } from '@/core-services/session/person_store_keys'
import { Request } from '@/core-services/signed-requests/request'
import { readStoredJson } from '@/core-services/stored-values/stored_json'
import { keys } from '@/core-services/tokens/keys'
import { ensureOk } from '@/core-services/tokens/response_checks'
import { operatingSystem } from '@/platform/device/operating_system'
import { push } from '@/platform/push/push'
import { storage } from '@/platform/storage/storage'
import { PushGateway, type SigningHeaders } from './push_gateway'

export const BACKGROUND_NOTIFICATION_TASK = 'BACKGROUND-NOTIFICATION-TASK'

/** Which registration the gateway holds for this phone. It outlives the app, so that a later run can end it. */
interface TokenReference {
  token: string
  person_id: string
  /** The gateway couldn't be told, so the phone no longer hears what comes to this token. */
  isGivenUp?: true
}

const isReference = (value: unknown) => isMap(value) && typeof value['token'] === 'string' && value['token'] !== ''

const readReference = () =>
  readStoredJson<TokenReference>(PersonStoreKeys.DevicePushTokenKey, isReference).catch(() => undefined)

const storeReference = (reference: TokenReference) =>
  storage.set(PersonStoreKeys.DevicePushTokenKey, JSON.stringify(reference))

const withoutWaiting = (work: Promise<unknown>) => void work.catch(LogManager.error)

/** The phone's registration at the push gateway. None of its operations ever fails. */
export class PushToken {
  registeredToken = ''
  registeredPersonId = ''
  /** A registration that ended after the deregistration would bring private pushes to a signed-out phone. */
  readonly #inTurn = createQueue()
  #isRegistering = false

  handleRegistration({ data: token }: { data?: string | null }, person: { id?: string | undefined }): Promise<void> {
    if (!token) LogManager.error(new Error('Device token is null'))
    const generation = sessionGeneration()
    const isOver = () => isLoggingOut() || generation !== sessionGeneration()
    return this.#inTurn(async () => {
      try {
        const isImpersonation = await keys.isImpersonationToken()
        if (isOver()) return
        withoutWaiting(push.registerBackgroundTask(BACKGROUND_NOTIFICATION_TASK))
        const isDone = token === this.registeredToken && person.id === this.registeredPersonId
        if (token && person.id && !isDone && !isImpersonation) await this.#register(token, person.id, isOver)
      } catch (error) {
        const isRefused = error instanceof HttpError && error.status === 422
        if (isRefused) LogManager.warn('push_token', 'Push token registration failed with 422')
        else LogManager.error(error)
      }
    })
  }

  handleDeregistration(headers?: SigningHeaders): Promise<void> {
    return this.#inTurn(() => this.#deregister(headers).catch(LogManager.error))
  }

  /**
   * For a logout: nobody who leaves waits for the gateway's answers, only the next registration. What is sent behind the
   * logout is signed before it.
   */
  async beginDeregistration(): Promise<void> {
    const isNeeded = this.#isRegistering || (await readReference()) !== undefined
    const headers = isNeeded ? Request.headers() : undefined
    this.handleDeregistration(headers)
    await headers?.catch(() => {})
  }

  /**
   * For when nobody is signed in: ends what a logout without a network, or without a token that is still good, has left
   * at the gateway. The phone gives up its address, for which it needs no login.
   */
  endLeftRegistration(): Promise<void> {
    return this.#inTurn(async () => {
      try {
        const left = await readReference()
        // Whoever has signed in meanwhile registers under the same address, and tells the gateway of the former person.
        if (!left || left.isGivenUp || PersonStore.isLoggedIn) return
        await push.giveUpToken()
        this.#forget()
        await storeReference({ ...left, isGivenUp: true })
      } catch (error) {
        LogManager.warn('push_token', 'The push address could not be given up', { error })
      }
    })
  }

  /** Or who signs in again would count as registered. */
  #forget(): void {
    this.registeredToken = ''
    this.registeredPersonId = ''
  }

  async #register(token: string, personId: string, isOver: () => boolean): Promise<void> {
    const left = await readReference()
    if (left && (left.isGivenUp || (left.token === token && left.person_id !== personId))) {
      LogManager.info('push_token', 'Device token reference does not match current person, destroying')
      await PushGateway.destroyToken(left.token).catch(() => {})
    }
    // A logout that has begun meanwhile couldn't end what is sent now.
    if (isOver()) return
    const reference = { token, person_id: personId }
    this.#isRegistering = true
    try {
      await ensureOk(await PushGateway.registerToken(token))
    } catch (failure) {
      // The gateway may hold it all the same, and a logout has to end it.
      if (mayHaveArrived(failure)) await storeReference(reference)
      throw failure
    } finally {
      this.#isRegistering = false
    }
    this.registeredPersonId = personId
    this.registeredToken = token
    await storeReference(reference)
  }

  async #deregister(headers?: SigningHeaders): Promise<void> {
    this.#forget()
    const reference = await readReference()
    if (!reference) return
    withoutWaiting(push.unregisterBackgroundTasks())
    await PushGateway.destroyToken(reference.token, headers)
    await storage.remove(PersonStoreKeys.DevicePushTokenKey)
  }
}

export const pushToken = new PushToken()

/** Needs neither a token nor the network, so it is part of every logout, a forced one too. */
export function clearShownPushes(): Promise<void> {
  if (operatingSystem === 'ios') withoutWaiting(push.setBadge(0))
  withoutWaiting(push.dismissAll())
  pushToken.endLeftRegistration()
  return storage.remove(PersonStoreKeys.PersonChatCountKey)
}
