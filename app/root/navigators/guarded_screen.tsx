import { type ComponentType, type ReactElement, type ReactNode, Suspense } from 'react'
import { NewOpening } from '@/core-services/query-cache/opening'
import { ErrorBoundary } from '@/ui-foundation/errors/error_boundary'
import { ScreenFailure } from '@/ui-foundation/errors/failed_load'
import { OverlayView } from '@/ui-foundation/overlay_view'

export type Guard = ComponentType<{ children: ReactNode }>

/**
 * The layout of a group of screens: each guard around the next, and the screen inside them all. A group inside another
 * one names its guards too, since its layout replaces the outer one. What a screen or guard waits for, or fails with,
 * stays in the screen's own place.
 */
export const guardedBy =
  (...guards: Guard[]) =>
  ({ children }: { children: ReactElement }) => (
    <NewOpening ofScreen>
      <ErrorBoundary fallback={ScreenFailure}>
        <Suspense fallback={<OverlayView isVisible />}>
          {guards.reduceRight(
            (content, GuardingView) => (
              <GuardingView>{content}</GuardingView>
            ),
            children,
          )}
        </Suspense>
      </ErrorBoundary>
    </NewOpening>
  )
