import { useLayoutEffect } from 'react'
import { useNavigation } from '@/core-services/app-state/routes'
import { MinimalBackButton } from '@/ui-foundation/headers/minimal_back_button'

/** The header of a list that is a tab's first screen, or lies over another. */
export function useIndexHeader(title: string): void {
  const navigation = useNavigation()
  useLayoutEffect(() => {
    const canGoBack = navigation.canGoBack()
    navigation.setOptions({
      title,
      headerBackVisible: false,
      headerLeft: () => canGoBack && <MinimalBackButton onPress={() => navigation.goBack()} />,
    })
  }, [navigation, title])
}
