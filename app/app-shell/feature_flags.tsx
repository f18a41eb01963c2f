import { reaction } from 'mobx'
import { type ReactNode, useCallback, useSyncExternalStore } from 'react'
import { PublishingStore } from '@/core-services/publishing/publishing_store'

const isEnabled = (name: string) => !!PublishingStore.features[name]

/** Whether a feature is switched on for the church. The component is drawn again when that changes. */
export function useFeatureEnabled(name: string): boolean {
  const subscribe = useCallback((onChange: () => void) => reaction(() => isEnabled(name), onChange), [name])
  return useSyncExternalStore(subscribe, () => isEnabled(name))
}

interface FeatureEnabledProps {
  name: string
  children: ReactNode
  fallback?: ReactNode
}

export const FeatureEnabled = ({ name, children, fallback = null }: FeatureEnabledProps) =>
  useFeatureEnabled(name) ? children : fallback
