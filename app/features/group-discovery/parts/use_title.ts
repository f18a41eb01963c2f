import { useLayoutEffect } from 'react'
import { useNavigation } from '@/core-services/app-state/routes'

export function useTitle(title: string | undefined): void {
  const navigation = useNavigation()
  useLayoutEffect(() => navigation.setOptions({ title: title ?? '' }), [navigation, title])
}
