import { type ReactNode, Suspense } from 'react'
import { OverlayView } from '../overlay_view'
import { Arrival } from '../use_arrival'
import { ErrorBoundary, type FailureTexts } from './error_boundary'
import { ScreenFailure } from './failed_load'

interface LoadedProps extends FailureTexts {
  loading?: ReactNode
  /** Offers another try where the service refuses, too. */
  retryable?: boolean
  /** For a list that is chosen by switches above it: the next tap on them may follow at once. */
  followsTicks?: boolean
  children: ReactNode
}

/** Shows its children once all that they read is there. Until then it says that they load, or why they can't be had. */
export const Loaded = ({
  loading = <OverlayView isVisible />,
  retryable,
  followsTicks = false,
  children,
  ...texts
}: LoadedProps) => (
  <ErrorBoundary fallback={ScreenFailure} retryable={retryable} texts={texts}>
    <Suspense fallback={loading}>
      {!followsTicks && <Arrival />}
      {children}
    </Suspense>
  </ErrorBoundary>
)
