import { useEffect } from 'react'
import { useNavigation } from '@/core-services/app-state/routes'

/** Without a title the screen keeps the one it has. */
export function useScreenTitle(title: string | undefined): void {
  const navigation = useNavigation()
  useEffect(() => {
    if (title) navigation.setOptions({ title })
  }, [navigation, title])
}
