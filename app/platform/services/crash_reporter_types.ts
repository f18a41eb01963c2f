export type CrashLevel = 'debug' | 'info' | 'warning' | 'error' | 'fatal'

export interface CrashEvent {
  event_id: string
  level: CrashLevel
  exception: { values: Array<{ type: string; value: string }> }
  tags: Record<string, string | number | boolean>
  extra?: Record<string, unknown> | undefined
  contexts?: { response?: { status_code?: number } }
}

export interface CrashScope {
  setTag(key: string, value: string | number | boolean): void
  setLevel(level: CrashLevel): void
}

export interface CrashReporterOptions {
  enabled: boolean
  dsn: string
  tracesSampleRate: number
  attachScreenshot: boolean
  enableAutoPerformanceTracing: boolean
  /** In seconds. */
  appHangTimeoutInterval: number
  integrations: unknown[]
  /** May change the event. Null keeps it from being sent. */
  beforeSend(event: CrashEvent): CrashEvent | null
}

export interface CrashReporter {
  start(options: CrashReporterOptions): void
  /** Whether what it is told goes anywhere. */
  isConnected(): boolean
  addBreadcrumb(entry: { category: string; message: string; level: CrashLevel; data?: unknown }): void
  /** Both return the id of the event. */
  captureException(error: Error, extra?: CrashEvent['extra']): string
  captureMessage(message: string, extra?: CrashEvent['extra']): string
  captureFeedback(feedback: { event_id: string; name: string; email: string; comments: string }): void
  setTag(key: string, value: string): void
  setUser(user: { id: string; name?: string | undefined; email?: string | undefined }): void
  /** What the callback sets on the scope holds for the events that it captures. */
  withScope(callback: (scope: CrashScope) => void): void
  /** Off while a form with card or bank data is open. */
  allowScreenshots(allowed: boolean): void
  /** Ends the app. */
  crash(): void
  navigationIntegration(): { registerNavigationContainer(reference: unknown): void }
  httpClientIntegration(settings: { failedRequestStatusCodes: number[]; failedRequestTargets: string[] }): unknown
}
