import { makeObservable, observableRef, reaction, runInAction } from 'mobx'
import { useSyncExternalStore } from 'react'
import { storage } from '@/platform/storage/storage'
import { createQueue } from '../app-state/queue'
import { LogManager } from '../monitoring/log_manager'
import { retry } from '../requests/utilities'
import { writeStoredKey } from './older-keys/stored_key'
import { fingerprintsOf, GUEST_STORAGE_ID, kindOfToken, type TokenKind, type TokenRecord } from './token_record'
import { readAccessKey, readToken, TokenStore, tryKeychain, writeKeychain } from './token_storage'

const STORED_STATE_KEY = '@CurrentTokenType'

interface SessionAuth {
  authType: TokenKind
  /** Where the secure storage has the token; without it the token lives in memory alone. */
  storageId?: string | undefined
  authToken?: TokenRecord | undefined
}

interface AuthState extends SessionAuth {
  /** The app's own, for requests outside any church. */
  appToken?: TokenRecord | undefined
}

const kinds: TokenKind[] = ['access', 'guest', 'impersonation']

const signedOut: SessionAuth = { authType: 'access', storageId: undefined, authToken: undefined }

const isRenewalOf = (newer: TokenRecord, older: TokenRecord) =>
  newer.access_token !== older.access_token && newer.created_at > older.created_at

/** The stored key tells whether the session is a guest's. */
async function mendStoredKey(token: TokenRecord): Promise<void> {
  try {
    // A sign-in may have written one meanwhile.
    if (!(await readAccessKey())) await writeStoredKey(token)
  } catch (error) {
    LogManager.warn('session', 'The stored key could not be mended', { error })
  }
}

/** The tokens that requests are signed with. */
class CurrentTokens {
  state: AuthState = signedOut

  /** Resolves once the session of the last run is known again, or that there is none. */
  readonly restored: Promise<void>

  private readonly tokens = new TokenStore()
  /** One key always has the newest token: of two writes the earlier must not end last. */
  private readonly inTurn = createQueue()
  private lastTurn = 0
  private turnInEffect = 0

  constructor() {
    makeObservable(this, { state: observableRef })
    this.restored = this.restore()
  }

  get authType() {
    return this.state.authType
  }

  get storageId() {
    return this.state.storageId
  }

  get authToken() {
    return this.state.authToken
  }

  get appToken() {
    return this.state.appToken
  }

  setAppToken(appToken: TokenRecord): void {
    this.change({ appToken })
  }

  clearAppToken(): void {
    this.change({ appToken: undefined })
  }

  /** Makes a token the current one. Without a storage id it is gone with the app. */
  async setAuth(authType: TokenKind, authToken?: TokenRecord, storageId?: string): Promise<void> {
    const turn = this.takeTurn()
    if (storageId && authToken) await this.inTurn(() => this.tokens.storeToken(storageId, authToken))
    await this.takeEffect(turn, { authType, authToken, storageId })
  }

  /** As `setAuth`, for a token that was read earlier: it doesn't take the place of the one that has renewed it. */
  async resumeAuth(authType: TokenKind, authToken: TokenRecord, storageId: string): Promise<void> {
    const held = storageId === this.storageId ? this.authToken : undefined
    if (held && isRenewalOf(held, authToken)) return
    await this.setAuth(authType, authToken, storageId)
  }

  /** Forgets the current session here. Its token stays in the secure storage, for the church switcher. */
  clearAuth(): Promise<void> {
    return this.takeEffect(this.takeTurn(), signedOut)
  }

  /** Takes a token that renews the one of the given session, which may have ended since. */
  async renew(storageId: string, renewed: TokenRecord): Promise<void> {
    // The guests of all churches share one storage id.
    const isCurrent = storageId === this.storageId && renewed.subdomain === this.authToken?.subdomain
    const session = { authType: this.authType, authToken: renewed, storageId }
    const turn = this.turnInEffect
    // Its first use spends the token before, and the app may end right then. A sign-in that has begun writes its own.
    if (isCurrent && turn === this.lastTurn) await tryKeychain(storageId, JSON.stringify(renewed))
    // It counts though the keychain refuses, but not in place of that sign-in.
    const inEffect = isCurrent ? this.takeEffect(turn, session) : undefined
    // A keychain may refuse for a while, and the next start would come with the spent one.
    const store = () => this.inTurn(() => this.storeRenewed(storageId, renewed))
    retry(store, { retries: 20, delay: 5000 }).catch(() => {})
    await inEffect
  }

  private async storeRenewed(storageId: string, renewed: TokenRecord): Promise<void> {
    if (this.authToken === renewed) return this.tokens.storeToken(storageId, renewed)
    // It was renewed once more, or only a saved session needs it. That may have a newer login by now.
    const saved = [this.storageId, GUEST_STORAGE_ID].includes(storageId) ? undefined : await readToken(storageId)
    if (saved && saved.created_at <= renewed.created_at) await writeKeychain(storageId, JSON.stringify(renewed))
  }

  private change(changes: Partial<AuthState>): void {
    runInAction(() => {
      this.state = { ...this.state, ...changes }
    })
  }

  private takeTurn(): number {
    this.lastTurn += 1
    return this.lastTurn
  }

  /** The change that began last holds, however long the others take to write their token. */
  private async takeEffect(turn: number, session: SessionAuth): Promise<void> {
    if (turn < this.turnInEffect) return
    this.turnInEffect = turn
    this.change(session)
    const { authType, storageId } = session
    try {
      await storage.set(STORED_STATE_KEY, JSON.stringify({ state: { authType, storageId }, version: 0 }))
    } catch (error) {
      LogManager.error(error, { message: 'Failed to parse JSON in setItem:' })
      // The keychain has the token. Without this record the next start takes the one that was written there last.
      await storage.remove(STORED_STATE_KEY)
    }
  }

  private async restore(): Promise<void> {
    LogManager.info('Auth v2', 'Autorehydrating auth cache')
    let session: SessionAuth
    try {
      session = await this.readSession()
    } catch (error) {
      LogManager.warn('Auth v2', 'Failed to autorehydrate auth cache', { error })
      LogManager.info('Auth v2', 'No auth cache to autorehydrate')
      return
    }
    const { authType, storageId } = session
    LogManager.info('Auth v2', 'Auth cache autorehydrated successfully', { authType, storageId })
    if (this.turnInEffect === 0) this.change(session)
  }

  private async readSession(): Promise<SessionAuth> {
    const text = await storage.get(STORED_STATE_KEY)
    if (!text) {
      LogManager.warn('Auth v2', `No data stored in auth cache for ${STORED_STATE_KEY}`)
      return signedOut
    }
    let state: Partial<SessionAuth> | undefined
    try {
      state = JSON.parse(text)?.state
    } catch (error) {
      LogManager.error(error, { message: 'Failed to load auth cache data', text })
      return signedOut
    }
    if (!state?.storageId) {
      LogManager.warn('Auth v2', 'No storage id present for auth cache')
      return signedOut
    }
    const { storageId } = state
    // Both at once, since every start waits for the keychain.
    const [authToken, hasStoredKey] = await Promise.all([
      this.tokens.getToken(storageId),
      // What can't be read now stays as it is.
      readAccessKey().then(Boolean, () => true),
    ])
    LogManager.info('Auth v2', 'Token found for auth cache', { storageId, ...fingerprintsOf(authToken) })
    if (!hasStoredKey) await mendStoredKey(authToken)
    const authType = kinds.find((kind) => kind === state.authType) ?? kindOfToken(authToken)
    return { authType, storageId, authToken }
  }
}

export const tokenStore = new CurrentTokens()

const listen = (onChange: () => void) => reaction(() => tokenStore.state, onChange)

export const useAuthState = (): AuthState => useSyncExternalStore(listen, () => tokenStore.state)
