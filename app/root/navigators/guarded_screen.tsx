import type { ComponentType, ReactElement, ReactNode } from 'react'
import { NewOpening } from '@/core-services/query-cache/opening'
import { Loaded } from '@/ui-foundation/errors/loaded'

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
      <Loaded>
        {guards.reduceRight(
          (content, GuardingView) => (
            <GuardingView>{content}</GuardingView>
          ),
          children,
        )}
      </Loaded>
    </NewOpening>
  )
