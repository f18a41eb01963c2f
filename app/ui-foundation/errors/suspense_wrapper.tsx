import { type ComponentType, Suspense } from 'react'
import { OverlayView } from '../overlay_view'
import { ErrorBoundary, type FallbackProps } from './error_boundary'
import { FailedLoad } from './failed_load'

/** A screen that shows the loader while its data come, and a page with a way on when they don't. */
export function withSuspenseWrapper<Properties extends object>(
  Screen: ComponentType<Properties>,
  fallback: ComponentType<FallbackProps> = FailedLoad,
  { retryable = false } = {},
) {
  return function Wrapped(properties: Properties) {
    return (
      <ErrorBoundary fallback={fallback} retryable={retryable}>
        <Suspense fallback={<OverlayView isVisible />}>
          <Screen {...properties} />
        </Suspense>
      </ErrorBoundary>
    )
  }
}
