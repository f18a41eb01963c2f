import { Component, type ComponentType, type ReactNode } from 'react'
import { appEvents, ERROR_EVENT, FAILED_READS_RESET } from '@/core-services/app-state/app_events'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { forgetLeftFailures, resetFailedReads } from '@/core-services/query-cache/failed_reads'
import { NewOpening } from '@/core-services/query-cache/opening'
import { cache } from '@/core-services/query-cache/query_client'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { ErrorView } from './error_view'

/** What a failure says, where a part of a screen has words of its own. */
export interface FailureTexts {
  /** What couldn't be read: "the report". */
  what?: string | undefined
  icon?: string | undefined
  /** Stands in for what the service refuses, or doesn't have. */
  refused?: ReactNode
}

/** What stands in for the children gets these. */
export interface FallbackProps {
  texts?: FailureTexts | undefined
  error: unknown
  retryable?: boolean | undefined
  /** Reads anew and shows the children again. */
  onRetry: () => void
}

interface ErrorBoundaryProps {
  fallback?: ComponentType<FallbackProps> | undefined
  retryable?: boolean | undefined
  texts?: FailureTexts | undefined
  children?: ReactNode
}

/** Keeps a failure below it, or one that is announced to all screens, from taking the app down. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { error: unknown; since: number | undefined }> {
  override state = { error: undefined, since: undefined }
  private unsubscribers: (() => void)[] = []

  override componentDidMount() {
    this.unsubscribers = [
      appEvents.on(ERROR_EVENT, this.handleError),
      appEvents.on(FAILED_READS_RESET, () => isPassingFailure(this.state.error) && this.showAgain()),
    ]
  }

  override componentWillUnmount() {
    for (const unsubscribe of this.unsubscribers) unsubscribe()
    if (this.state.error) forgetLeftFailures()
  }

  override componentDidCatch(error: unknown) {
    this.handleError(error)
  }

  handleError = (error: unknown) => {
    LogManager.withScope((scope) => {
      scope.setTag('in_app_crash', true)
      scope.setLevel('fatal')
      LogManager.error(error)
    })
    // Something falsy may have been thrown too.
    this.setState({ error: error || new Error(`Unknown error: ${error}`) })
  }

  handleRetry = () => {
    // While an outage lasts, the other screens would lose what they show.
    if (isPassingFailure(this.state.error)) resetFailedReads()
    else cache.resetQueries()
    this.showAgain()
  }

  private showAgain = () => this.setState({ error: undefined, since: Date.now() })

  override render() {
    const { fallback: Fallback = ErrorView, children, ...props } = this.props
    const { error } = this.state
    if (error) return <Fallback {...props} error={error} onRetry={this.handleRetry} />
    return <NewOpening since={this.state.since}>{children}</NewOpening>
  }
}
