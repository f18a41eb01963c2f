import { useLayoutEffect } from 'react'
import { useNavigation } from '@/core-services/app-state/routes'

/** Names the screen in its header. Given nothing, the screen keeps the title it has. */
export function useTitle(title: string | undefined): void {
  const navigation = useNavigation()
  useLayoutEffect(() => {
    if (title !== undefined) navigation.setOptions({ title })
  }, [navigation, title])
}
