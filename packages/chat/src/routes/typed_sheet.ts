import { useEffect, useLayoutEffect } from 'react'
import { chatHost } from '../host/host'
import { type ChatNavigation, useChatNavigation } from './chat_routes'

/** Keeps a sheet from being thrown away unasked with what is typed in it: by links, an iPhone's pull and Android's back. */
export function useTypedSheet(value: unknown, { saved, inStack = false }: { saved?: unknown; inStack?: boolean } = {}) {
  const { useUnsavedChanges, onBackButton, askToDiscard } = chatHost()
  const hasChanges = useUnsavedChanges(value, saved)
  const navigation = useChatNavigation()
  useLayoutEffect(() => {
    const sheet = inStack ? navigation.getParent<ChatNavigation>() : navigation
    sheet?.setOptions({ gestureEnabled: !hasChanges })
  }, [navigation, inStack, hasChanges])
  useEffect(() => {
    if (!hasChanges) return undefined
    return onBackButton(() => {
      if (!navigation.isFocused()) return false
      askToDiscard(navigation.goBack)
      return true
    })
  }, [navigation, hasChanges, onBackButton, askToDiscard])
}
