import { onlineManager, QueryClient } from '@tanstack/react-query'

/** What screens have read from the service. A logout clears it. */
export const cache = new QueryClient()

// Only browsers tell the library that they are offline, and their screens would then wait without a word.
onlineManager.setEventListener(() => undefined)
