/** What the service puts into a push besides its text. It comes from outside: check each member. */
export type PushPayload = Record<string, unknown>

/** A push, the same on both phones. */
export interface PushMessage {
  identifier: string
  title: string | null
  payload: PushPayload | null
}

export type PushPermission = 'granted' | 'denied' | 'undetermined'

/** A kind of pushes in Android's settings. Ours are important: they sound and vibrate. */
export interface PushChannel {
  id: string
  name: string
  description: string
}

export interface Push {
  /** Creates it or brings it up to date. Does nothing on iOS. */
  setChannel(channel: PushChannel): Promise<void>
  getPermission(): Promise<PushPermission>
  requestPermission(): Promise<PushPermission>
  /** The listeners of `onToken` get it as well. */
  getToken(): Promise<string>
  /** Pushes to the present token no longer arrive. Whoever asks for a token gets another one. */
  giveUpToken(): Promise<void>
  /** Returns the function that ends it. */
  onToken(listener: (token: string) => void): () => void
  /** Says whether a push that arrives while the app is in front is shown and heard. It never changes the badge. */
  decideInForeground(shouldShow: (message: PushMessage) => boolean | Promise<boolean>): void
  /** Taps while the app runs. Returns the function that ends it. */
  onTap(listener: (message: PushMessage) => void): () => void
  /** The latest tap, also the one that started the app. A later start may report it again. */
  getLastTap(): PushMessage | null
  setBadge(count: number): Promise<void>
  /** The pushes that the system shows for the app. */
  getTray(): Promise<PushMessage[]>
  dismiss(identifier: string): Promise<void>
  dismissAll(): Promise<void>
  /**
   * Call it while a module of `start_up.ts` loads: the system may start the app only to run the task, and may stop it as
   * soon as the task has ended.
   */
  defineBackgroundTask(name: string, task: (payload: PushPayload | null) => void | Promise<void>): void
  /** From now on the task runs for each push that arrives in the background. */
  registerBackgroundTask(name: string): Promise<void>
  unregisterBackgroundTasks(): Promise<void>
}
