import { type ReactNode, Suspense } from 'react'
import { ErrorBoundary } from './error_boundary'

const Nothing = () => null

/** What the screens can do without. While it waits for something, and when it fails, nothing is in its place. */
export const Dispensable = ({ children }: { children: ReactNode }) => (
  <ErrorBoundary fallback={Nothing}>
    <Suspense>{children}</Suspense>
  </ErrorBoundary>
)
