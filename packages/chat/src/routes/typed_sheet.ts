import { useLayoutEffect } from 'react'
import { chatHost } from '../host/host'
import { type ChatNavigation, useChatNavigation } from './chat_routes'

/** Keeps a sheet from being thrown away unasked with what is typed in it: by links, and by an iPhone's pull. */
export function useTypedSheet(value: unknown, { saved, inStack = false }: { saved?: unknown; inStack?: boolean } = {}) {
  const hasChanges = chatHost().useUnsavedChanges(value, saved)
  const navigation = useChatNavigation()
  useLayoutEffect(() => {
    const sheet = inStack ? navigation.getParent<ChatNavigation>() : navigation
    sheet?.setOptions({ gestureEnabled: !hasChanges })
  }, [navigation, inStack, hasChanges])
}
